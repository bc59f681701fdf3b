import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native'
import { useEffect, useState } from 'react'
import type { ReactElement } from 'react'

import { showWalletListMenu } from './showWalletListMenu'
import { updateWalletsRequest } from './updateWalletsRequest'
import { clipboard } from '../../../platform/clipboard'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { makeTestCore, testUser } from '../../../wallet-core/testing/makeTestCore'
import { OverlayHost } from '../../components/themed/OverlayHost'
import type { TestAccount } from '../../testing/openTestAccount'
import { openTestAccount } from '../../testing/openTestAccount'

const core = makeTestCore()
let account: TestAccount['account']
let store: TestAccount['store']
let walletOf: TestAccount['walletOf']

const getWallets = () => store.getState().ui.wallets

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }))
/** Opens a wallet's menu and presses a line of it, then what the next modal asks for. */
async function choose(pluginId: string, ...names: string[]) {
  const { currencyInfo, id } = walletOf(pluginId)
  await act(async () => void store.dispatch(showWalletListMenu(id, currencyInfo.currencyCode)))
  for (const name of names) await press(name)
}

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockImplementation(() => {})
  ;({ account, store, walletOf } = await openTestAccount(core))
})
beforeEach(() => {
  // each modal alone, without its ways in and out
  let setModal: (modal?: ReactElement) => void
  function Host() {
    const [modal, set] = useState<ReactElement>()
    useEffect(() => void (setModal = set), [])
    return modal
  }
  render(<Host />)
  const bridge = { on: () => () => {}, onResult: () => () => {}, remove() {}, reject() {}, cover() {} }
  jest.spyOn(OverlayHost, 'show').mockImplementation(
    (draw) =>
      new Promise((resolve) => {
        const settle = (result: any) => {
          setModal()
          resolve(result)
        }
        act(() => setModal(draw({ ...bridge, resolve: settle } as OverlayBridge<any>)))
      }),
  )
})
afterAll(core.close)

test.each([
  [
    'bitcoincash',
    'BCH',
    ['Split Bitcoin SV', 'Rename', 'Resync', 'Export Transactions', 'Master Private Key', 'View XPub Address', 'Get Raw Keys', 'Archive Wallet'],
  ],
  [
    'ethereum',
    'ETH',
    [
      'Split Avalanche',
      'Split Binance Smart Chain',
      'Split Fantom',
      'Split Polygon',
      'Rename',
      'Resync',
      'Export Transactions',
      'Master Private Key',
      'Add / Edit Tokens',
      'Get Raw Keys',
      'Archive Wallet',
    ],
  ],
  ['ethereum', 'DAI', ['Resync', 'Export Transactions']],
  ['ethereum', undefined, ['Get Raw Keys', 'Archive Wallet']],
])('the menu of a wallet of %s, code %s', async (pluginId, currencyCode, expected) => {
  await act(async () => void store.dispatch(showWalletListMenu(walletOf(pluginId).id, currencyCode)))
  const buttons = await screen.findAllByRole('button')
  expect(
    buttons.flatMap((button) =>
      within(button)
        .queryAllByText(/\w/)
        .map((text) => text.props.children),
    ),
  ).toEqual(expected)
})

test('renames a wallet, and its row at once', async () => {
  const { id } = walletOf('bitcoin')
  await choose('bitcoin', 'Rename')
  fireEvent.changeText(await screen.findByDisplayValue('My Bitcoin'), ' Savings ')
  await press('Submit')
  await waitFor(() => expect(getWallets().byId[id].name).toBe('Savings'))
  expect(walletOf('bitcoin').name).toBe('Savings')
})

test('a resync starts the progress again and always ends it', async () => {
  const wallet = walletOf('bitcoin')
  const shown: number[] = []
  const stop = store.subscribe(() => shown.push(getWallets().walletLoadingProgress[wallet.id]))
  await wallet.changePaused(false)
  await choose('bitcoin', 'Resync', 'Resync')
  await waitFor(() => expect(shown.at(-1)).toBe(1))
  expect(shown).toContain(0.05)
  stop()
})

test('the seed and the keys show to the owner of the password alone', async () => {
  const { displayPrivateSeed, id } = walletOf('bitcoin')
  await choose('bitcoin', 'Master Private Key')
  const field = await screen.findByLabelText('Enter your password')
  fireEvent.changeText(field, 'wrong')
  await press('Get Seed')
  await screen.findByText('Invalid Password')
  expect(screen.queryByText(displayPrivateSeed!)).toBeNull()
  fireEvent.changeText(field, testUser.password)
  await press('Get Seed')
  await screen.findByText(displayPrivateSeed!)

  await choose('bitcoin', 'Get Raw Keys')
  fireEvent.changeText(await screen.findByLabelText('Enter your password'), testUser.password)
  await press('Get Raw Keys')
  await screen.findByText(JSON.stringify(account.allKeys.find((info) => info.id === id)!.keys, null, 2))
})

test('copies the public key', async () => {
  const copy = jest.spyOn(clipboard, 'setText').mockResolvedValue()
  await choose('bitcoin', 'View XPub Address', 'Copy')
  await waitFor(() => expect(copy).toHaveBeenCalledWith(walletOf('bitcoin').displayPublicSeed))
})

test('splits a wallet', async () => {
  await choose('bitcoincash', 'Split Bitcoin SV', 'Split')
  await waitFor(() => expect(walletOf('bitcoinsv')?.displayPrivateSeed).toBe(walletOf('bitcoincash').displayPrivateSeed))
})

test('a wallet that another tab archives meanwhile has no menu any more, and is not selected', async () => {
  const wallet = await account.createCurrencyWallet('wallet:dogecoin', { name: 'Doge', fiatCurrencyCode: 'iso:USD' })
  await store.dispatch(updateWalletsRequest())
  store.dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: wallet.id, currencyCode: 'DOGE' } })
  await choose('dogecoin')
  await account.changeWalletStates({ [wallet.id]: { deleted: true } })
  await act(() => store.dispatch(updateWalletsRequest()))
  expect(getWallets().selectedWalletId).toBe(Object.keys(account.currencyWallets)[0])
  jest.mocked(OverlayHost.show).mockClear()
  await press('Rename')
  await act(async () => {})
  expect(OverlayHost.show).not.toHaveBeenCalled()
})

test('the loss of a FIO address is known without the network', async () => {
  const { id, otherMethods } = await account.createCurrencyWallet('wallet:fio', { name: 'Names', fiatCurrencyCode: 'iso:USD' })
  await store.dispatch(updateWalletsRequest())
  store.dispatch({ type: 'FIO/SET_FIO_ADDRESSES', data: { fioAddresses: [{ name: 'ann@zelk', walletId: id, bundledTxs: 100 }] } })
  jest.spyOn(otherMethods, 'getFioAddressNames').mockReturnValue(new Promise(() => {}))
  await choose('fio', 'Archive Wallet')
  await screen.findByText(/^Archiving this FIO wallet will remove access to any FIO addresses/)
  await press('Archive')
  await waitFor(() => expect(account.activeWalletIds).not.toContain(id))
})

test('archives a wallet when asked twice, but never the last one', async () => {
  const { id } = walletOf('ethereum')
  store.dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: id, currencyCode: 'ETH' } })
  await choose('ethereum', 'Archive Wallet', 'Cancel')
  expect(account.activeWalletIds).toContain(id)
  await choose('ethereum', 'Archive Wallet')
  await screen.findByText('Archiving this wallet will also archive any enabled tokens for this wallet.')
  await press('Archive')
  await waitFor(() => expect(account.activeWalletIds).not.toContain(id))
  await waitFor(() => expect(getWallets()).toMatchObject({ selectedWalletId: walletOf('bitcoin').id, selectedCurrencyCode: 'BTC' }))

  const last = walletOf('bitcoin')
  const currencyWallets = { [last.id]: last }
  store.dispatch({ type: 'CORE/WALLETS/UPDATE_WALLETS', data: { activeWalletIds: [], archivedWalletIds: [], currencyWallets, receiveAddresses: {} } })
  await choose('bitcoin', 'Archive Wallet')
  await screen.findByText('Zelk requires at least one wallet in this account.')

  store.dispatch({
    type: 'CORE/WALLETS/UPDATE_WALLETS',
    data: { activeWalletIds: [], archivedWalletIds: [], currencyWallets: account.currencyWallets, receiveAddresses: {} },
  })
  await choose('bitcoin', 'Archive Wallet')
  await account.changeWalletStates(Object.fromEntries(account.activeWalletIds.filter((other) => other !== last.id).map((other) => [other, { deleted: true }])))
  await press('Archive')
  await screen.findByText('Zelk requires at least one wallet in this account.')
  expect(account.activeWalletIds).toEqual([last.id])
})
