/*
 * Tests swaps from quote to payout against the in-memory core, largely by comparing wallet
 * balances before and after. One account and its wallets serve the whole run, so balances, added
 * tokens and provider settings carry over from test to test: payments are checked as differences,
 * and locks and switches are put back after use. Time stands still within a test unless it moves
 * the clock itself.
 */
import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkSwapPreferences, ZelkSwapQuote, ZelkSwapRequest } from '../../core-shim/types/swap'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { makeTestCore } from '../testing/makeTestCore'
import { settle, startWallet } from '../testing/makeTestWallets'

const core = makeTestCore()
const wallets: { [pluginId: string]: ZelkCurrencyWallet } = {}
let account: ZelkAccount
let now = Date.now()

async function add(pluginId: string, name = pluginId) {
  const wallet = await account.createCurrencyWallet(`wallet:${pluginId}`, { name, fiatCurrencyCode: 'iso:USD' })
  await startWallet(wallet)
  return wallet
}

beforeAll(async () => {
  account = (await core.signUp()).account
  for (const pluginId of ['bitcoin', 'ethereum', 'eos', 'ripple']) wallets[pluginId] = await add(pluginId)
  await wallets.ethereum.changeEnabledTokens(['USDC'])
  const { publicAddress: address } = await wallets.bitcoin.getReceiveAddress()
  await core.control.payIn({ pluginId: 'bitcoin', address, amount: '100000000' })
  core.control.makeBlock()
  await settle()
})
// The device in memory reads Date.now on each call, so raising now moves the core's clock, and
// until then no quote runs out.
beforeEach(() => {
  now = Date.now()
  jest.spyOn(Date, 'now').mockImplementation(() => now)
})
afterAll(core.close)

const request = (fields: Partial<ZelkSwapRequest> = {}): ZelkSwapRequest => ({
  fromWallet: wallets.bitcoin,
  toWallet: wallets.ethereum,
  fromCurrencyCode: 'BTC',
  toCurrencyCode: 'ETH',
  nativeAmount: '1000000',
  quoteFor: 'from',
  ...fields,
})
const ask = (fields?: Partial<ZelkSwapRequest>, preferences?: ZelkSwapPreferences) => account.fetchSwapQuote(request(fields), preferences)
/** As the app does it. */
async function pay(quote: ZelkSwapQuote, wallet = wallets.bitcoin) {
  const result = await quote.approve()
  await wallet.saveTx(result.transaction)
  await settle()
  return result
}
/**
 * A currency with no balance yet counts as zero, so differences can be taken before the first
 * payment.
 */
const balance = (wallet: ZelkCurrencyWallet, code = wallet.currencyInfo.currencyCode) => BigInt(wallet.balances[code] ?? '0')

test('what the quote shows leaves and arrives, once, with its order number', async () => {
  const [before, held] = [balance(wallets.bitcoin), balance(wallets.ethereum)]
  const quote = await ask()
  expect(quote).toMatchObject({ fromNativeAmount: '1000000', isEstimate: false })
  const [first, second] = await Promise.all([quote.approve(), quote.approve()])
  // Two calls at once must share one approval, so the results are compared by identity.
  expect(second).toBe(first)
  expect(first.transaction.swapData).toMatchObject({ payoutNativeAmount: quote.toNativeAmount, payoutWalletId: wallets.ethereum.id, orderId: first.orderId })
  // Approves a third time; the balances below show that still only one payment left.
  await pay(quote)
  expect(before - balance(wallets.bitcoin)).toBe(1000000n + BigInt(quote.networkFee.nativeAmount))
  expect(balance(wallets.ethereum) - held).toBe(BigInt(quote.toNativeAmount))
  const [saved] = await wallets.bitcoin.getTransactions({ currencyCode: 'BTC', startEntries: 1 })
  expect(saved.swapData?.orderId).toBe(first.orderId)
})

test('an approval whose answer was lost pays once', async () => {
  const other = await add('bitcoin', 'Other')
  // Covers both a swap and a transfer, since the transfer has no order behind it but goes through
  // the same retry.
  for (const toWallet of [wallets.ethereum, other]) {
    const [before, held] = [balance(wallets.bitcoin), balance(toWallet)]
    const quote = await ask({ toWallet, toCurrencyCode: toWallet.currencyInfo.currencyCode })
    core.control.loseAnswer()
    await expect(quote.approve()).rejects.toThrow('Cannot reach')
    // Approves the same quote again. Had the retry signed a new transaction, the amount could
    // leave twice and the balance below would show it.
    await pay(quote)
    expect(before - balance(wallets.bitcoin)).toBe(1000000n + BigInt(quote.networkFee.nativeAmount))
    expect(balance(toWallet) - held).toBe(BigInt(quote.toNativeAmount))
  }
})

test('an amount may be asked for on the receiving side, and a token bought and sold', async () => {
  // Here nativeAmount is what must arrive: 50 USDC with its six decimals. What leaves is worked
  // out by the quote.
  const buy = await ask({ toCurrencyCode: 'USDC', nativeAmount: '50000000', quoteFor: 'to' })
  expect(buy.toNativeAmount).toBe('50000000')
  await pay(buy)
  expect(balance(wallets.ethereum, 'USDC')).toBe(50000000n)
  core.control.makeBlock()

  const sell = await ask({ fromWallet: wallets.ethereum, fromCurrencyCode: 'USDC', toWallet: wallets.ripple, toCurrencyCode: 'XRP', nativeAmount: '50000000' })
  const { transaction } = await pay(sell, wallets.ethereum)
  // All 50 USDC could be sold because the network fee comes out of the wallet's ether, which the
  // next check confirms as the parent fee.
  expect(balance(wallets.ethereum, 'USDC')).toBe(0n)
  expect(BigInt(transaction.parentNetworkFee ?? 0)).toBe(BigInt(sell.networkFee.nativeAmount))
})

test('a known token is worth the same, however the user describes it', async () => {
  const usual = await ask({ toCurrencyCode: 'USDC' })
  const { contractAddress } = wallets.ethereum.currencyInfo.metaTokens.find(({ currencyCode }) => currencyCode === 'USDC')!
  // The same contract under another code and with a multiplier of 100. Were the user's digits
  // used, the payout would come out different.
  await wallets.ethereum.addCustomToken({
    currencyCode: 'MINE',
    currencyName: 'Mine',
    contractAddress,
    multiplier: '100',
    denomination: '100',
    denominations: [],
  })
  expect((await ask({ toCurrencyCode: 'MINE' })).toNativeAmount).toBe(usual.toNativeAmount)
})

test('the largest amount that can be sent can be exchanged', async () => {
  // The fee option must match the one that a BTC quote uses, otherwise maximum plus fee might not
  // equal the balance.
  const nativeAmount = await wallets.bitcoin.getMaxSpendable({ currencyCode: 'BTC', networkFeeOption: 'high', spendTargets: [{}] })
  const quote = await ask({ nativeAmount })
  expect(BigInt(nativeAmount) + BigInt(quote.networkFee.nativeAmount)).toBe(balance(wallets.bitcoin))
})

test('the preferred provider comes first, then fixed prices', async () => {
  // Of the fixed providers changenow keeps least, 8 thousandths. Switchain keeps 5 and foxExchange
  // 6, but both only estimate, so here they would win only when preferred.
  expect((await ask()).pluginId).toBe('changenow')
  expect(await ask({}, { preferPluginId: 'switchain' })).toMatchObject({ pluginId: 'switchain', isEstimate: true })
  await account.swapConfig.changenow.changeEnabled(false)
  // Without changenow (8) and sideshift (9), changelly at 10 comes next.
  expect((await ask({}, { disabled: { sideshift: true } })).pluginId).toBe('changelly')
  await account.swapConfig.changenow.changeEnabled(true)
  core.control.lockProvider('changenow')
  // A lock outweighs the preference, and the choice falls to sideshift, the next best fixed price.
  expect((await ask({}, { preferPluginId: 'changenow' })).pluginId).toBe('sideshift')
  core.control.lockProvider('changenow', false)
})

test('says why there is no quote', async () => {
  await wallets.ethereum.addCustomToken({
    currencyCode: 'BTC',
    currencyName: 'Fake',
    contractAddress: `0x${'7'.repeat(40)}`,
    multiplier: '100000000',
    denomination: '100000000',
    denominations: [{ name: 'BTC', multiplier: '100000000' }],
  })
  // Its code is BTC but it lives on ethereum, so it must be neither taken for a transfer of
  // bitcoin nor given bitcoin's price.
  const fake = { fromWallet: wallets.ethereum, fromCurrencyCode: 'BTC', toWallet: wallets.bitcoin, toCurrencyCode: 'BTC' }
  // The limit errors name the provider with the widest limit: foxExchange starts at 5 dollars and
  // godex ends at 1,000,000.
  const cases: Array<[Partial<ZelkSwapRequest>, object]> = [
    [fake, { name: 'SwapCurrencyError' }],
    [{ toWallet: wallets.eos, toCurrencyCode: 'EOS' }, { name: 'SwapCurrencyError' }], // not activated: no address
    [{ nativeAmount: '10' }, { name: 'SwapBelowLimitError', pluginId: 'foxExchange' }],
    [{ nativeAmount: '100000000000' }, { name: 'SwapAboveLimitError', pluginId: 'godex' }],
    [{ nativeAmount: '0' }, { name: 'NoAmountSpecifiedError' }],
    [{ nativeAmount: '200000000' }, { name: 'InsufficientFundsError' }],
    [{ toWallet: wallets.bitcoin, toCurrencyCode: 'BTC' }, { name: 'SameCurrencyError' }],
  ]
  for (const [fields, error] of cases) await expect(ask(fields)).rejects.toMatchObject(error)
  for (const pluginId of Object.keys(account.swapConfig)) core.control.lockProvider(pluginId)
  await expect(ask()).rejects.toMatchObject({ name: 'SwapPermissionError', reason: 'geoRestriction' })
  for (const pluginId of Object.keys(account.swapConfig)) core.control.lockProvider(pluginId, false)
})

test('an expired, closed or refused quote moves nothing', async () => {
  const before = balance(wallets.bitcoin)
  const [expired, closed, refused] = [await ask(), await ask(), await ask()]
  await closed.close()
  await expect(closed.approve()).rejects.toThrow('closed')
  core.control.failApproval()
  await expect(refused.approve()).rejects.toThrow('refused')
  await pay(refused) // trying again may work
  const left = balance(wallets.bitcoin)
  expect(before - left).toBe(1000000n + BigInt(refused.networkFee.nativeAmount))
  // Twenty minutes outlast the 15 that changenow holds a quote.
  now += 20 * 60 * 1000
  await expect(expired.approve()).rejects.toThrow('expired')
  await settle()
  expect(balance(wallets.bitcoin)).toBe(left)
})

test('money moves between own wallets of one currency without a provider', async () => {
  const savings = await add('bitcoin', 'Savings')
  const held = balance(savings)
  // The same asset on the same chain makes this a transfer: no margin is kept, so the full amount
  // arrives, and no swapData is attached.
  const quote = await ask({ toWallet: savings, toCurrencyCode: 'BTC' })
  expect(quote).toMatchObject({ pluginId: 'transfer', toNativeAmount: '1000000' })
  expect((await pay(quote)).transaction.swapData).toBeUndefined()
  expect(balance(savings) - held).toBe(1000000n)
})
