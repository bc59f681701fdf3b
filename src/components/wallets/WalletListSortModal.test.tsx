/*
 * Drives the sort modal through a real store and overlay host, with a map in memory in place of
 * the account's files. Each test opens the modal with the order set to "name", presses rows by
 * their label, then checks what the modal resolves to and which order the store holds. The cases
 * that close it also check the saved file.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { WalletListSortModal } from './WalletListSortModal'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { makeStore } from '../../state/makeStore'
import { OverlayHost } from '../themed/OverlayHost'

/**
 * Outlives a single test: a later test reads what an earlier one wrote.
 */
const texts: { [name: string]: string } = {}
const fileStore = { getText: async (name: string) => texts[name] ?? '{}', setText: async (name: string, text: string) => void (texts[name] = text) }

/**
 * Logging in comes first, because it hands the store the account whose fileStore receives the
 * settings.
 */
async function open() {
  const store = makeStore()
  store.dispatch({ type: 'LOGIN', data: { currencyConfig: {}, fileStore } as Partial<ZelkAccount> as ZelkAccount })
  store.dispatch({ type: 'UI/SETTINGS/SET_WALLETS_SORT', data: { walletsSort: 'name' } })
  render(
    <Provider store={store}>
      <OverlayHost />
    </Provider>,
  )
  let result: Promise<unknown> = Promise.resolve()
  // The void keeps act from waiting for the modal's promise, which stays pending until the modal
  // closes.
  await act(async () => void (result = OverlayHost.show((bridge) => <WalletListSortModal bridge={bridge} />)))
  // The promise travels inside an object, since an async function that returned it bare would wait
  // for it to settle.
  return { store, result }
}
beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'log').mockImplementation(() => {})
})

const press = (label: string) => act(async () => void fireEvent.press(screen.getByText(label)))

// "Sort by name" is already selected, so pressing it unselects it and leaves "default"; with no
// press, the close writes "name" back.
test.each([
  [['Sort by highest value'], 'highest'],
  [['Sort by name'], 'default'],
  [[], 'name'],
])('after presses on %j a close keeps the order "%s"', async (labels, walletsSort) => {
  const { store, result } = await open()
  for (const label of labels) await press(label)
  await act(async () => OverlayHost.clear())
  expect(await result).toBeUndefined()
  expect(store.getState().ui.settings.walletsSort).toBe(walletsSort)
  expect(JSON.parse(texts['Settings.json']).walletsSort).toBe(walletsSort)
})

test('sorting by hand stores the own order and says so', async () => {
  const { store, result } = await open()
  await press('Manual sort')
  expect(await result).toBe('manual')
  expect(store.getState().ui.settings.walletsSort).toBe('default')
})
