/*
 * Renders the whole service tree twice with overlapping lifetimes, to check that unmounting the
 * first logs its account out and takes its modal off the screen. The account is put straight into
 * the first tree's store, which the spy on `makeStore` makes reachable.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native'

import { Services } from './Services'
import { makeTestCore } from '../../wallet-core/testing/makeTestCore'
import { initializeAccount } from '../actions/account/initializeAccount'
import { ButtonsModal } from '../components/themed/ButtonsModal'
import { OverlayHost } from '../components/themed/OverlayHost'
import * as stores from '../state/makeStore'

// Without the real scenes, the text on the screen comes from the overlays.
jest.mock('../navigation/Main', () => ({ Main: () => null }))

const core = makeTestCore()
afterAll(core.close)

test('whose screen the system takes away is logged out, and the next one shows nothing of theirs', async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  const makeStore = jest.spyOn(stores, 'makeStore')
  const { account, context } = await core.signUp()
  const first = render(<Services context={context} />)
  await act(() => makeStore.mock.results[0].value.dispatch(initializeAccount(account)))
  const showKeys = () =>
    OverlayHost.show<'ok' | undefined>((bridge) => <ButtonsModal bridge={bridge} buttons={{ ok: { label: 'OK' } }} message="The raw keys" />)
  // `void` drops the modal's promise, since `act` would otherwise wait for a button that nobody
  // presses.
  await act(async () => void showKeys())

  render(<Services context={context} />) // Android draws it before the old one goes
  screen.getByText('The raw keys')
  first.unmount()
  await waitFor(() => expect(screen.queryByText('The raw keys')).toBeNull())
  expect(account.loggedIn).toBe(false)
})
