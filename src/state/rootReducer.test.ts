/*
 * Runs sequences of actions through the whole root reducer and looks at what the slices make of
 * them together. One test fills the state of an account and checks that a logout leaves only what
 * belongs to the device; another checks that actions without news give back the very same state
 * object. The others follow promotions, FIO connections, the exchange form and the transaction
 * list through a few steps each.
 */
import type { Action } from './Action'
import { emptyAccountRecord } from './emptyAccountRecord'
import type { RootState } from './rootReducer'
import { rootReducer } from './rootReducer'

/**
 * Without a state, undefined is still passed as an explicit start, so reduce doesn't take the
 * first action for the state, and the slices fall back to their defaults.
 */
const run = (actions: Action[], state?: RootState) => actions.reduce(rootReducer, state as RootState)
/**
 * Adds a context to the core, which has to survive a logout although the account beside it
 * doesn't.
 */
const start = () => run([{ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context: { appId: '' } as never, fileStore: {} as never } }])

const promotion = { installerId: 'shop', hiddenMessages: {}, messages: [], plugins: [] }
const connect = (ccWalletMap: { [code: string]: string }): Action => ({
  type: 'FIO/UPDATE_CONNECTED_WALLETS_FOR_FIO_ADDRESS',
  data: { fioAddress: 'me@zelk', ccWalletMap },
})

test('a logout takes what belonged to the account, and nothing else', () => {
  const before = start()
  // Replayed alone further down to build the state expected after the logout, so only actions
  // whose effect must remain belong here.
  const device: Action[] = [
    { type: 'DEEP_LINK_RECEIVED', data: { type: 'swap' } },
    { type: 'NETWORK/NETWORK_STATUS', data: { isConnected: false } },
    { type: 'PERMISSIONS/UPDATE', data: { camera: 'granted' } },
  ]
  // Touches many slices with data of the account, so that one which fails to reset shows up in the
  // comparison.
  const used = run(
    [
      ...device,
      { type: 'LOGIN', data: { id: 'me', currencyConfig: {} } as never },
      { type: 'OTP_ERROR_SHOWN' },
      { type: 'SET_LOBBY_ERROR', data: 'Too late' },
      { type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'BTC_iso:USD': '1' } } },
      { type: 'ACCOUNT_REFERRAL_LOADED', data: { cache: before.account.referralCache, referral: before.account.accountReferral } },
      { type: 'PROMOTION_ADDED', data: promotion },
      { type: 'START_CALC_MAX' },
      { type: 'ENABLE_SCAN' },
      { type: 'DEVELOPER_MODE_ON' },
      { type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: 'a', currencyCode: 'BTC' } },
      connect({ 'BTC:BTC': 'a' }),
    ],
    before,
  )

  const after = run([{ type: 'LOGOUT', data: { username: 'Bob' } }], used)
  // The expected state has never seen a login: beyond the device's actions, only the name given at
  // the logout may differ.
  expect(after).toEqual({ ...run(device, before), nextUsername: 'Bob' })
  // toEqual above would accept a copy, so the identity of the empty record is checked separately.
  expect(after.core.account).toBe(emptyAccountRecord)
  // A logout without a name clears the earlier one instead of keeping it.
  expect(run([{ type: 'LOGOUT', data: {} }], after).nextUsername).toBeNull()
})

test('nothing changes its identity without a change', () => {
  // Each of these repeats what the starting state already holds. A single slice that builds a new
  // object anyway would change the identity of the whole state.
  const actions: Action[] = [
    { type: 'NETWORK/NETWORK_STATUS', data: { isConnected: true } },
    { type: 'PERMISSIONS/UPDATE', data: { camera: 'denied' } },
    { type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: {} } },
    { type: 'DEVELOPER_MODE_OFF' },
    { type: 'DISABLE_SCAN' },
    { type: 'DONE_SHIFT_TRANSACTION' },
    { type: 'UI/SEND_CONFIRMATION/NEW_PIN', data: { pin: '' } },
    { type: 'SPENDING_LIMITS/NEW_SPENDING_LIMITS', data: { spendingLimits: start().ui.settings.spendingLimits } },
  ]
  const state = start()
  // The type stands on both sides so that a failure names its action.
  for (const action of actions) expect([action.type, rootReducer(state, action) === state]).toEqual([action.type, true])
})

test('promotions are kept by their installer', () => {
  const hide = (source: { type: 'account' } | { type: 'promotion'; installerId: string }): Action => ({
    type: 'MESSAGE_TWEAK_HIDDEN',
    data: { messageId: 'm', source },
  })
  const other = { ...promotion, installerId: 'other' }
  const actions: Action[] = [
    { type: 'PROMOTION_ADDED', data: promotion },
    { type: 'PROMOTION_ADDED', data: other },
    hide({ type: 'promotion', installerId: 'shop' }),
  ]
  // Hiding by promotion marks only the entry with that installerId, while hiding by account goes
  // to hiddenAccountMessages and touches no promotion.
  const state = run([...actions, hide({ type: 'account' })])
  expect(state.account.accountReferral.hiddenAccountMessages).toEqual({ m: true })
  expect(state.account.accountReferral.promotions).toEqual([{ ...promotion, hiddenMessages: { m: true } }, other])
  // Adding a promotion again replaces the one of the same installer: it moves to the end, and its
  // hiddenMessages are empty once more.
  expect(run([{ type: 'PROMOTION_ADDED', data: promotion }], state).account.accountReferral.promotions).toEqual([other, promotion])
  expect(run([{ type: 'PROMOTION_REMOVED', data: 'shop' }], state).account.accountReferral.promotions).toEqual([other])
})

test('connections of a FIO address add up', () => {
  // The second map names only ETH:ETH, whose value is replaced, while BTC:BTC stays from the
  // first: maps are merged for each address.
  const { fio } = run([connect({ 'BTC:BTC': 'a', 'ETH:ETH': 'b' }), connect({ 'ETH:ETH': '' })]).ui
  expect(fio.connectedWalletsByFioAddress).toEqual({ 'me@zelk': { 'BTC:BTC': 'a', 'ETH:ETH': '' } })
})

test('the exchange form drops the amounts of another side', () => {
  const side = { walletId: 'a', currencyCode: 'BTC', symbolImage: 'icon', primaryInfo: {} } as never
  const max: Action = { type: 'SET_FROM_WALLET_MAX', data: '5' }
  // The same maximum is sent twice on purpose: the amount stays 5, but the counter must still rise
  // to 2.
  const filled = run([max, max, { type: 'RECEIVED_INSUFFICIENT_FUNDS_ERROR' }, { type: 'GENERIC_SHAPE_SHIFT_ERROR', data: 'No rate' }])
  expect(filled.cryptoExchange).toMatchObject({ fromNativeAmount: '5', forceUpdateGuiCounter: 2, insufficientError: true })

  const empty = { fromNativeAmount: '0', genericShapeShiftError: null }
  // Both selections start from the same filled form. Either one resets the amount and the general
  // error, but only a new source wallet clears insufficientError, as the last check shows.
  const to = run([{ type: 'SELECT_TO_WALLET_CRYPTO_EXCHANGE', data: side }], filled).cryptoExchange
  expect(to).toMatchObject({ ...empty, toWalletId: 'a', toCurrencyIcon: 'icon', fromWalletId: null, insufficientError: true })
  const from = run([{ type: 'SELECT_FROM_WALLET_CRYPTO_EXCHANGE', data: side }], filled).cryptoExchange
  expect(from).toMatchObject({ ...empty, fromWalletId: 'a', insufficientError: false })
})

test('choosing a wallet empties its list but keeps the place in the last one', () => {
  const page = {
    currentWalletId: 'a',
    currentCurrencyCode: 'BTC',
    transactions: [{} as never],
    transactionIdMap: { x: 0 },
    numTransactions: 9,
    currentEndIndex: 5,
  }
  const { transactionList } = run([
    { type: 'UI/SCENES/TRANSACTION_LIST/UPDATE_TRANSACTIONS', data: page },
    { type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: 'b', currencyCode: 'BTC' } },
  ]).ui.scenes
  // The list still carries wallet a with its count and end index, although b is selected: only the
  // transactions and their map are emptied.
  expect(transactionList).toEqual({ ...page, transactions: [], transactionIdMap: {} })
})
