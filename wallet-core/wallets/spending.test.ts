/*
 * Drives whole wallets through their public methods, from asking for the largest amount to making,
 * signing, broadcasting and saving a payment. Each test gets a fresh world, whose control plays
 * the outside: payIn creates a receipt, and makeBlock confirms what is waiting. Amounts are
 * strings in the smallest unit, so sums go through BigInt.
 */
import { hexToBytes } from '@noble/hashes/utils.js'

import type { ZelkSpendInfo } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { base58check } from '../currencies/addresses/checksummed'
import { makeTestWallets, send, settle } from '../testing/makeTestWallets'

let world: ReturnType<typeof makeTestWallets>
beforeEach(() => {
  world = makeTestWallets()
})
// Errors that the world collected in the background fail the test here, even if its own
// expectations passed.
afterEach(() => {
  world.close()
  expect(world.errors).toEqual([])
})

const bitcoinAddress = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu'
const hexAddress = '0x9858EfFD232B4033E47d90003D41EC34EcaEda94'
const rippleAddress = 'rHb9CJAWyB4rj91VRWn96DkukG4bwdtyTh'
/**
 * Leaving out the amount makes the spend a mere question about the fee. Fields in more are spread
 * last and replace the defaults.
 */
const to = (publicAddress: string, nativeAmount?: string, more: Partial<ZelkSpendInfo> = {}): ZelkSpendInfo => ({
  spendTargets: [{ publicAddress, nativeAmount }],
  metadata: {},
  ...more,
})
const addressOf = async (wallet: ZelkCurrencyWallet) => (await wallet.getReceiveAddress()).publicAddress

// The bitcoin rows take their fee rate from three places: the default, a custom fee and a
// merchant's demand. The rates with fractions would reveal a fee that is rounded differently for
// the question and for the payment.
test.each([
  ['bitcoin', bitcoinAddress, {}],
  ['bitcoin', bitcoinAddress, { networkFeeOption: 'custom', customNetworkFee: { satPerByte: '77.5' } }],
  ['bitcoin', bitcoinAddress, { otherParams: { paymentProtocolInfo: { merchant: { requiredFeeRate: 90.1 } } } }],
  ['ethereum', hexAddress, { networkFeeOption: 'high' }],
  ['ripple', rippleAddress, {}],
] as const)('the largest amount on %s passes with the same fee, and not one unit more', async (pluginId, address, options) => {
  const wallet = await world.makeTestWallet(pluginId)
  // The question may name the wallet's own address, although makeSpend refuses to pay it.
  const largest = await wallet.getMaxSpendable({ spendTargets: [{ publicAddress: await addressOf(wallet), nativeAmount: '1' }], ...options })
  const made = await wallet.makeSpend(to(address, largest, options))
  // The amount of an outgoing payment is negative and includes the fee: sending 300 at a fee of 20
  // would give '-320'.
  expect(made.nativeAmount).toBe((-BigInt(largest) - BigInt(made.networkFee)).toString())
  await expect(wallet.makeSpend(to(address, (BigInt(largest) + 1n).toString(), options))).rejects.toMatchObject({ name: 'InsufficientFundsError' })
})

// Several rows sit right at a limit: a gas limit of 20999 is one below the minimum, and the tag
// 4294967296 is one more than 32 bits hold. The tag rows name neither address nor amount, so a tag
// is judged even without them. Changing one letter of the address breaks its checksum.
test.each<[string, string, ZelkSpendInfo, object]>([
  ['dust', 'bitcoin', to(bitcoinAddress, '545'), { name: 'DustSpendError' }],
  ['no amount', 'bitcoin', to(bitcoinAddress, ''), { name: 'NoAmountSpecifiedError' }],
  ['a negative amount', 'ethereum', to(hexAddress, '-5'), { message: 'This is no amount' }],
  ['an amount with a fraction', 'bitcoin', to(bitcoinAddress, '1000.5'), { message: 'This is no amount' }],
  ['a wrong address', 'bitcoin', to(bitcoinAddress.replace('u', 'v'), '1000'), { message: 'Invalid address' }],
  ['too much', 'bitcoin', to(bitcoinAddress, '100000000000'), { name: 'InsufficientFundsError', currencyCode: 'BTC' }],
  ['a token that the wallet lacks', 'ethereum', to(hexAddress, '1', { currencyCode: 'DAI' }), { name: 'InsufficientFundsError', currencyCode: 'DAI' }],
  [
    'a fee below the minimum',
    'ethereum',
    to(hexAddress, '1', { networkFeeOption: 'custom', customNetworkFee: { gasLimit: '20999', gasPrice: '' } }),
    { name: 'ErrorBelowMinimumFee', message: '21000' },
  ],
  ['a tag with letters', 'ripple', { spendTargets: [{ uniqueIdentifier: '12a' }] }, { labelCode: 'UNIQUE_IDENTIFIER_FORMAT' }],
  ['a long tag', 'ripple', { spendTargets: [{ uniqueIdentifier: '12345678901' }] }, { labelCode: 'UNIQUE_IDENTIFIER_EXCEEDS_LENGTH' }],
  ['a large tag', 'ripple', { spendTargets: [{ otherParams: { uniqueIdentifier: '4294967296' } }] }, { labelCode: 'UNIQUE_IDENTIFIER_EXCEEDS_LIMIT' }],
])('refuses %s', async (_, pluginId, spend, error) => {
  const wallet = await world.makeTestWallet(pluginId)
  await expect(wallet.makeSpend(spend)).rejects.toMatchObject(error)
})

test('refuses the wallet’s own addresses, old ones too', async () => {
  const wallet = await world.makeTestWallet('bitcoin')
  // The first entry of the history supplies addresses that have already received; the loop puts
  // the current one in front of them.
  const [{ ourReceiveAddresses }] = await wallet.getTransactions({ currencyCode: 'BTC' })
  for (const address of [await addressOf(wallet), ...ourReceiveAddresses]) {
    await expect(wallet.makeSpend(to(address, '10000'))).rejects.toMatchObject({ name: 'SpendToSelfError' })
  }
})

test('without an amount and metadata a spend only asks for the fee', async () => {
  const wallet = await world.makeTestWallet('ethereum')
  const made = await wallet.makeSpend({ spendTargets: [{ publicAddress: hexAddress }], networkFeeOption: 'custom', customNetworkFee: { gasPrice: '1.5' } })
  // The missing gas limit is filled in with 21000: 1.5 gwei times 21000 is 31500 gwei, or
  // 31500000000000 wei. The custom fee is handed back as it was asked for, without the filled-in
  // limit.
  expect(made).toMatchObject({ networkFee: '31500000000000', feeRateUsed: { gasPrice: '1.5', gasLimit: '21000' }, requestedCustomFee: { gasPrice: '1.5' } })
})

test('a receipt can be spent when a block holds it', async () => {
  const wallet = await world.makeTestWallet('bitcoin')
  const getMax = () => wallet.getMaxSpendable({ spendTargets: [] })
  // Emptying the wallet first makes the later receipt its only money. Otherwise older funds could
  // pay, and the pending error would not show.
  await send(wallet, bitcoinAddress, await getMax())
  await expect(getMax()).rejects.toMatchObject({ name: 'InsufficientFundsError' })
  await world.control.payIn({ pluginId: 'bitcoin', address: await addressOf(wallet), amount: '2000000' })
  const pending = { name: 'PendingFundsError' }
  // An unconfirmed receipt changes the error from insufficient to pending, so the user learns that
  // waiting helps.
  await expect(getMax()).rejects.toMatchObject(pending)
  await expect(wallet.makeSpend(to(bitcoinAddress, '1000000'))).rejects.toMatchObject(pending)
  await world.control.makeBlock()
  await wallet.makeSpend(to(bitcoinAddress, await getMax()))
})

test('a token without its fee names what is short', async () => {
  const wallet = await world.makeTestWallet('ethereum')
  await wallet.enableTokens(['DAI'])
  const { contractAddress: asset } = wallet.currencyInfo.metaTokens.find(({ currencyCode }) => currencyCode === 'DAI')!
  // The chain side knows the token by its contract address, the wallet's methods by its currency
  // code.
  await world.control.payIn({ pluginId: 'ethereum', address: await addressOf(wallet), amount: '500', asset })
  await expect(wallet.getMaxSpendable({ spendTargets: [], currencyCode: 'DAI' })).rejects.toMatchObject({ name: 'PendingFundsError' })
  await world.control.makeBlock()
  // Without a currency code this asks for ether and sends all of it, which leaves 500 units of the
  // token and nothing for the fee.
  await send(wallet, hexAddress, await wallet.getMaxSpendable({ spendTargets: [] }))
  // The error names ETH although DAI is being sent, and carries the missing fee: 0.0026 ether in
  // wei.
  const short = { name: 'InsufficientFundsError', currencyCode: 'ETH', networkFee: '2600000000000000' }
  await expect(wallet.makeSpend(to(hexAddress, '500', { currencyCode: 'DAI' }))).rejects.toMatchObject(short)
  await expect(wallet.getMaxSpendable({ spendTargets: [], currencyCode: 'DAI' })).rejects.toMatchObject(short)
})

test('a waiting payment is replaced at twice the fee; the first one is dropped on both sides', async () => {
  const [anna, ben] = await Promise.all([world.makeTestWallet('polygon'), world.makeTestWallet('polygon')])
  const first = await send(anna, await addressOf(ben), '1000')
  const changed: string[] = []
  // Listening starts after the first payment, so the list holds only what the replacement causes.
  for (const wallet of [anna, ben]) wallet.on('transactionsChanged', (list) => changed.push(...list.map(({ txid, blockHeight }) => `${txid} ${blockHeight}`)))

  const [{ otherParams }] = await anna.getTransactions({ currencyCode: 'MATIC', startEntries: 1 })
  expect(otherParams.nonceUsed).toBe('0')
  // No target is given: the replacement takes over what the first payment paid.
  const second = await anna.makeSpend({ spendTargets: [], rbfTxid: first.txid })
  expect(BigInt(second.networkFee)).toBe(2n * BigInt(first.networkFee))
  await anna.saveTx(await anna.broadcastTx(await anna.signTx(second)))
  await settle()
  // Height -1 marks a dropped payment. One entry comes from each wallet.
  expect(changed).toEqual([`${first.txid} -1`, `${first.txid} -1`])
  // The 1000 units count once; if the dropped payment still counted, the balance would end in
  // 2000.
  expect(ben.balances.MATIC).toBe('100000000000000001000')
  expect(anna.balances.MATIC).toBe((100000000000000000000n + BigInt(second.nativeAmount)).toString())
  // Once a block holds the payment it can't be replaced any more.
  await world.control.makeBlock()
  await expect(anna.makeSpend({ spendTargets: [], rbfTxid: second.txid })).rejects.toThrow('no longer')
})

test.each(['low', 'high'] as const)('of two payments made before either was sent the first one stands, also when the second pays the %s fee', async (fee) => {
  const wallet = await world.makeTestWallet('ethereum')
  // Signing both before either is sent lets them claim the same place in the account's order, so
  // just one can stand.
  const make = async (networkFeeOption: 'low' | 'high') => await wallet.signTx(await wallet.makeSpend(to(hexAddress, '1000', { networkFeeOption })))
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now()) // two tabs make them in the same moment
  const [first, second] = [await make('low'), await make(fee)]
  clock.mockRestore()
  await wallet.saveTx(await wallet.broadcastTx(first))
  // In the 'low' case both payments agree in target, amount, fee option and time, and still the
  // second must not pass for a repeat of the first.
  await expect(wallet.broadcastTx(second)).rejects.toMatchObject({ name: 'PaymentRefusedError', message: expect.stringContaining('already spent') })
  await wallet.broadcastTx(first) // its answer might have been lost
  // The empty object matches any entry, but the length counts: the payment sent twice is listed
  // once, next to one older entry.
  expect(await wallet.getTransactions({ currencyCode: 'ETH' })).toMatchObject([{ txid: first.txid, blockHeight: 0 }, {}])
})

test('a memo counts wherever it stands', async () => {
  const wallet = await world.makeTestWallet('ripple')
  // The 77 stands only in otherParams; the finished spend carries it on the target itself.
  const target = { publicAddress: rippleAddress, nativeAmount: '1000', uniqueIdentifier: '', otherParams: { uniqueIdentifier: '77' } }
  expect((await wallet.makeSpend({ spendTargets: [target] })).spendTargets).toMatchObject([{ uniqueIdentifier: '77' }])
})

// The limit is 2 to the power of 64, less one. As a Number both values would round to the same
// one, so the comparison has to be exact.
test('the largest memo id that the chain knows is accepted, the next one refused', async () => {
  const wallet = await world.makeTestWallet('stellar')
  const ask = (uniqueIdentifier: string) => wallet.makeSpend({ spendTargets: [{ uniqueIdentifier }] })
  expect((await ask('18446744073709551615')).spendTargets).toMatchObject([{ uniqueIdentifier: '18446744073709551615' }])
  await expect(ask('18446744073709551616')).rejects.toThrow('at most')
})

test('a question about the fee cannot be signed', async () => {
  const wallet = await world.makeTestWallet('bitcoin')
  await expect(wallet.signTx(await wallet.makeSpend({ spendTargets: [{ publicAddress: bitcoinAddress }] }))).rejects.toThrow('nothing to sign')
})

test('sweeps every address of a private key; the wallet finds the money by itself', async () => {
  const wallet = await world.makeTestWallet('bitcoin')
  // Belongs to both addresses paid below: the native one and the older form starting with 1.
  const key = 'KyZpNDKnfs94vbrwhJneDi77V6jF64PWPF8x5cdJb8ifgg2DUc9d' // of BIP84's first address
  expect(await wallet.parseUri(key)).toEqual({ privateKeys: [key] })
  const sweep = { spendTargets: [], privateKeys: [key] }
  await expect(wallet.sweepPrivateKeys(sweep)).rejects.toMatchObject({ name: 'InsufficientFundsError' })

  await world.control.payIn({ pluginId: 'bitcoin', address: bitcoinAddress, amount: '70000' })
  await expect(wallet.sweepPrivateKeys(sweep)).rejects.toMatchObject({ name: 'PendingFundsError' })
  await world.control.payIn({ pluginId: 'bitcoin', address: '1JaUQDVNRdhfNsVncGkXedaPSM5Gc54Hso', amount: '30000' })
  await world.control.makeBlock()
  const heard: string[] = []
  wallet.on('newTransactions', (list) => heard.push(...list.map(({ nativeAmount }) => nativeAmount)))
  // The same key twice, once with a leading space, must count once; otherwise the sum below would
  // be 200000.
  const made = await wallet.sweepPrivateKeys({ ...sweep, privateKeys: [key, ` ${key}`] })
  // A sweep is a receipt, so its amount is positive and already lacks the fee: 70000 and 30000
  // make 100000 together with it.
  expect(BigInt(made.nativeAmount) + BigInt(made.networkFee)).toBe(100000n)
  // The transaction may be stored or logged by the app, so the swept key must not travel in it.
  expect(JSON.stringify(made)).not.toContain(key)
  await wallet.broadcastTx(await wallet.signTx(made))
  await settle()
  // saveTx was not called: the wallet reports the receipt from what it finds on the network, and
  // just once.
  expect(heard).toEqual([made.nativeAmount])
})

test('a sweep goes to a real address, and never empties the wallet into itself', async () => {
  const wallet = await world.makeTestWallet('bitcoin')
  // The wallet's own key in the import format: a prefix of 128, the key, and a closing 1 for a
  // compressed public key.
  const own = base58check.write([128], hexToBytes(wallet.keys.privateKey as string), [1])
  // The key does hold money, but moving it would only cost a fee, so the sweep finds nothing to
  // take.
  await expect(wallet.sweepPrivateKeys({ spendTargets: [], privateKeys: [own] })).rejects.toMatchObject({ name: 'InsufficientFundsError' })

  const other = await world.makeTestWallet('bitcoin')
  const key = base58check.write([128], hexToBytes(other.keys.privateKey as string), [1])
  const sweep = (publicAddress: string) => wallet.sweepPrivateKeys({ spendTargets: [{ publicAddress }], privateKeys: [key] })
  // Without a target address the money goes to the wallet's current receiving address.
  expect((await sweep('')).ourReceiveAddresses).toEqual([await addressOf(wallet)])
  await expect(sweep('nowhere')).rejects.toThrow('Invalid address')
})

test('when the app never saves a payment, the wallet shows it all the same', async () => {
  const wallet = await world.makeTestWallet('bitcoin')
  // setImmediate and the microtasks stay real, since the broadcast and the pause below depend on
  // them; timeouts move only by hand.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'Date'] })
  try {
    const heard = jest.fn()
    wallet.on('newTransactions', heard)
    await wallet.broadcastTx(await wallet.signTx(await wallet.makeSpend(to(bitcoinAddress, '10000'))))
    await new Promise(setImmediate)
    expect(heard).not.toHaveBeenCalled()
    // After ten seconds without saveTx the wallet reports the payment itself, once.
    await jest.advanceTimersByTimeAsync(10_000)
    expect(heard).toHaveBeenCalledTimes(1)
  } finally {
    // Has to happen even after a failure, or later tests would run on fake timers.
    jest.useRealTimers()
  }
})
