/*
 * Renders the services that deal with the device around a real store and plays the system's part:
 * the platform modules are mocked, and changes of the app's state go to the listeners that the
 * components registered. The outcome is read from the store or from the text on the screen. Every
 * test gets a new store, and overlays are cleared after each one, because `OverlayHost` is reached
 * through static calls and not through that store.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { AppState } from 'react-native'
import type { AppStateStatus } from 'react-native'
import { Provider } from 'react-redux'

import { AutoLogout } from './AutoLogout'
import { ContactsLoader } from './ContactsLoader'
import { NetworkActivity } from './NetworkActivity'
import { PermissionsManager } from './PermissionsManager'
import { ZelkContextCallbackManager } from './ZelkContextCallbackManager'
import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkContext } from '../../core-shim/types/context'
import { readAddressBook } from '../../platform/addressBook'
import { network } from '../../platform/network'
import { permissions } from '../../platform/permissions'
import { makeEvents } from '../../ui-kit/events'
import { OverlayHost } from '../components/themed/OverlayHost'
import { makeStore } from '../state/makeStore'
import type { AccountInitData } from '../state/types/AccountInitData'

jest.mock('../../platform/addressBook', () => ({ readAddressBook: jest.fn() }))
jest.mock('../../platform/network', () => ({ network: { watch: jest.fn(), isConnected: jest.fn() } }))
// `clearAllMocks` empties the record of calls but keeps this implementation, so `denied` holds
// until a test sets another.
jest.mock('../../platform/permissions', () => ({ permissions: { check: jest.fn(async () => 'denied') } }))

const listen = jest.spyOn(AppState, 'addEventListener')
/**
 * Tells the state to each `change` listener recorded since the mocks were last cleared. The `act`
 * is asynchronous so that permission checks and the dispatches after them settle before the test
 * goes on.
 */
const changeAppState = (appState: AppStateStatus) =>
  act(async () => listen.mock.calls.filter(([event]) => event === 'change').forEach(([, callback]) => callback(appState)))

let store: ReturnType<typeof makeStore>
async function start(services: ReactElement) {
  render(
    <Provider store={store}>
      <OverlayHost />
      {services}
    </Provider>,
  )
  // Lets the promises that the effects started at mount settle, such as the first permission
  // check.
  await act(async () => {})
}
beforeEach(() => {
  jest.clearAllMocks()
  jest.spyOn(console, 'log').mockImplementation(() => {})
  store = makeStore()
})
afterEach(() => act(async () => OverlayHost.clear()))

// The limit must be exceeded and not merely reached: with 60, an absence of 61 seconds logs out
// and one of 60 does not. A limit of 0 never logs out, and `inactive` does not count as leaving.
test.each<[limit: number, seconds: number, states: AppStateStatus[], isLoggedOut: boolean]>([
  [60, 61, ['background', 'active'], true],
  [60, 60, ['background', 'active'], false],
  [0, 9999, ['background', 'active'], false],
  [60, 61, ['inactive', 'active'], false],
])('with a limit of %i seconds, %i seconds between %j', async (autoLogoutTimeInSeconds, seconds, [away, back], isLoggedOut) => {
  const account = { activeWalletIds: [], currencyConfig: {}, currencyWallets: {} } as Partial<ZelkAccount> as ZelkAccount
  store.dispatch({ type: 'LOGIN', data: account })
  // Builds on the store's present settings and replaces just the account and the limit.
  store.dispatch({ type: 'ACCOUNT_INIT_COMPLETE', data: { ...store.getState().ui.settings, account, autoLogoutTimeInSeconds } as unknown as AccountInitData })
  await start(<AutoLogout />)
  // The clock stands still at 5000 ms while the app leaves; in the first case it returns at 5000 +
  // 61 × 1000 = 66000 ms.
  const now = jest.spyOn(Date, 'now').mockReturnValue(5000)
  await changeAppState(away)
  now.mockReturnValue(5000 + seconds * 1000)
  await changeAppState(back)
  now.mockRestore()
  expect(store.getState().ui.settings.loginStatus).toBe(isLoggedOut ? null : true)
})

test('the address book is read once the user allows it, and not before', async () => {
  jest.mocked(readAddressBook).mockResolvedValue(['zoe', 'Åsa', '', 'Bob'].map((givenName) => ({ givenName }) as never))
  await start(
    <>
      <ContactsLoader />
      <PermissionsManager />
    </>,
  )
  expect(readAddressBook).not.toHaveBeenCalled()

  jest.mocked(permissions.check).mockImplementation(async (permission) => (permission === 'contacts' ? 'granted' : 'denied'))
  await changeAppState('active')
  // `location` keeps the value that the new store began with, since the manager checks just the
  // camera and contacts.
  expect(store.getState().permissions).toEqual({ camera: 'denied', contacts: 'granted', location: 'denied' })
  const names = store.getState().contacts.map((contact) => contact.givenName)
  // There are more names than the four from the address book, because other entries are merged in.
  // With 'Åsa' first and the lower-case 'zoe' last, the order follows the alphabet and not the
  // character codes.
  expect(names).toHaveLength(17)
  expect(names.slice(0, 4)).toEqual(['Åsa', 'Bitrefill', 'Bits of Gold', 'Bob'])
  expect(names.at(-1)).toBe('zoe')
})

test('a lost connection is noted and shown', async () => {
  jest.mocked(network.isConnected).mockResolvedValue(true)
  await start(<NetworkActivity />)
  // Takes the callback that the component gave to `watch`, so that the test can report changes as
  // the platform would.
  const [[report]] = jest.mocked(network.watch).mock.calls
  expect(screen.queryByText(/No Internet/)).toBeNull()
  await act(async () => report(false))
  expect(screen.getByText(/No Internet connection/)).toBeTruthy()
  expect(store.getState().network.isConnected).toBe(false)
  await act(async () => report(true))
  expect(store.getState().network.isConnected).toBe(true)
})

test('of many failures in the core one shows at a time', async () => {
  const [on, emit] = makeEvents<{ error: Error }>()
  store.dispatch({ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context: { on } as unknown as ZelkContext, fileStore: {} as never } })
  await start(<ZelkContextCallbackManager />)
  // Both errors come in one go, so the second finds the first one's notice still up and is only
  // logged.
  await act(async () => ['First', 'Second'].forEach((message) => emit('error', new Error(message))))
  expect(screen.getByText(/First/)).toBeTruthy()
  expect(screen.queryByText(/Second/)).toBeNull()
  // Clearing the overlays settles the first notice's promise, and only then may another error
  // show.
  await act(async () => OverlayHost.clear())
  await act(async () => emit('error', new Error('Third')))
  await waitFor(() => expect(screen.getByText(/Third/)).toBeTruthy())
})
