import { archiveWallet } from './archiveWallet'
import { linkReferralWithCurrencies } from './linkReferralWithCurrencies'
import { showResyncWalletModal } from './showResyncWalletModal'
import { showWalletListMenu } from './showWalletListMenu'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { links } from '../../../platform/links'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { makeStore } from '../../state/makeStore'

jest.mock('../../components/themed/showError', () => ({ showError: jest.fn() }))
const show = jest.spyOn(OverlayHost, 'show').mockResolvedValue(undefined)
const open = jest.spyOn(links, 'open').mockResolvedValue()

const currencyInfo = { pluginId: 'fio', currencyCode: 'FIO', displayName: 'FIO', walletType: 'wallet:fio', denominations: [], metaTokens: [] }
const receiveAddresses = { a: { publicAddress: 'to a' }, b: { publicAddress: 'to b' } }

test.each([
  ['the menu of a wallet', showWalletListMenu('a', 'FIO'), undefined, []],
  ['the question before a wallet is archived', archiveWallet('a'), undefined, ['me@zelk']],
  ['the progress of a resync', showResyncWalletModal('a'), 'confirm', undefined],
  ['the link of a promotion', linkReferralWithCurrencies('https://shop.test/%LTC%'), 'ok', { getReceiveAddress: async () => receiveAddresses.a }],
])('%s does not outlive its session', async (_, thunk, choice, answer) => {
  jest.clearAllMocks()
  if (choice != null) show.mockResolvedValueOnce(choice)

  // whatever the core is asked, it answers after the logout
  let answerLate = () => {}
  const ask = jest.fn(() => new Promise((resolve) => (answerLate = () => resolve(answer))))
  const wallet = { type: 'wallet:fio', fiatCurrencyCode: 'iso:USD', balances: {}, currencyInfo, syncRatio: 1 }
  const currencyWallets = {
    a: { ...wallet, id: 'a', resyncBlockchain: ask, otherMethods: { getFioAddressNames: ask } },
    b: { ...wallet, id: 'b' },
  }
  const currencyConfig = { litecoin: { currencyInfo: { ...currencyInfo, pluginId: 'litecoin', currencyCode: 'LTC' } } }
  const account = { currencyConfig, currencyWallets, listSplittableWalletTypes: ask, createCurrencyWallet: ask }

  const store = makeStore()
  store.dispatch({ type: 'LOGOUT', data: {} })
  const loggedOut = store.getState()
  store.dispatch({ type: 'LOGIN', data: account as unknown as ZelkAccount })
  store.dispatch({
    type: 'CORE/WALLETS/UPDATE_WALLETS',
    data: { activeWalletIds: ['a', 'b'], archivedWalletIds: [], currencyWallets: currencyWallets as never, receiveAddresses },
  })
  const running = store.dispatch(thunk)
  while (ask.mock.calls.length === 0) await new Promise((resolve) => setTimeout(resolve, 10))
  show.mockClear()
  store.dispatch({ type: 'LOGOUT', data: {} })
  answerLate()
  await running

  expect(store.getState()).toEqual(loggedOut)
  expect([show, open, showError].map((mock) => jest.mocked(mock).mock.calls)).toEqual([[], [], []])
})
