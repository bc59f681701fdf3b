import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { getWalletListSlideTutorial, setUserTutorialList } from './slideTutorial'
import { WalletListScene } from './WalletListScene'
import { makeTestCore } from '../../../wallet-core/testing/makeTestCore'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { walletScenes } from '../../components/wallets/walletScenes'
import type { TestAccount } from '../../testing/openTestAccount'
import { openTestAccount } from '../../testing/openTestAccount'

jest.mock('@react-navigation/native', () => ({ ...jest.requireActual('@react-navigation/native'), useIsFocused: () => true }))

const core = makeTestCore()
let account: TestAccount['account']
let store: TestAccount['store']

const lesson = 'Slide wallets to show more options'
const clear = () => act(async () => OverlayHost.clear())
const press = async (text: string) => {
  const button = await screen.findByText(text)
  await act(async () => void fireEvent.press(button))
}

/** As after a login. */
async function open() {
  render(
    <Provider store={store}>
      <OverlayHost>
        <WalletListScene />
      </OverlayHost>
    </Provider>,
  )
  await screen.findByText('My Bitcoin')
}

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockImplementation(() => {})
  ;({ account, store } = await openTestAccount(core))
})
afterEach(clear)
afterAll(core.close)

test('gives a lesson at the first two logins on a device', async () => {
  await account.localFileStore.setText('tutorial.json', '{"another":7}')
  for (const walletListSlideTutorialCount of [1, 2]) {
    await open()
    await screen.findByText(lesson)
    await waitFor(async () => expect(await getWalletListSlideTutorial(account.localFileStore)).toEqual({ another: 7, walletListSlideTutorialCount }))
    await clear()
    screen.unmount()
  }
  await open()
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)))
  expect(screen.queryByText(lesson)).toBeNull()
})

test('leads to new wallets and tokens', async () => {
  await setUserTutorialList({ walletListSlideTutorialCount: 2 }, account.localFileStore)
  const scenes = { createWallet: jest.fn(), manageTokens: jest.fn() }
  Object.assign(walletScenes, scenes)
  await open()
  await press('Add Wallet')
  expect(scenes.createWallet).toHaveBeenCalledTimes(1)

  await press('Add Token')
  await screen.findByText('Select Wallet')
  await clear()
  expect(scenes.manageTokens).not.toHaveBeenCalled()

  await press('Add Token')
  await screen.findByText('Select Wallet')
  await act(async () => void fireEvent.press(screen.getAllByText('My Ether').at(-1)!))
  const ether = Object.values(account.currencyWallets).find(({ currencyInfo }) => currencyInfo.pluginId === 'ethereum')!
  await waitFor(() => expect(scenes.manageTokens).toHaveBeenCalledWith(ether.id))
  expect(store.getState().ui.wallets.selectedWalletId).toBe(ether.id)
})
