/*
 * Puts the currencies that allow new wallets through the same round: one wallet receives, reads
 * the other's payment request and sends to it. Where an address must be bought first, a bitcoin
 * wallet pays for it. Separate tests cover a currency that is only imported, the rules for account
 * names, and the lookup of a FIO name. Each test has a world of its own, so nothing carries over.
 */
import { makeConfigMethods } from './makeConfigMethods'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { currencyPlugins } from '../currencies/plugins'
import { makeTestWallets, send, settle } from '../testing/makeTestWallets'

let world: ReturnType<typeof makeTestWallets>
beforeEach(() => {
  world = makeTestWallets()
})
afterEach(() => {
  world.close()
  // Also finds errors that the world collected without an awaited call failing.
  expect(world.errors).toEqual([])
})
const addressOf = async (wallet: ZelkCurrencyWallet) => (await wallet.getReceiveAddress()).publicAddress

const askPrice = async (wallet: ZelkCurrencyWallet, requestedAccountName: string) => {
  const { publicKey } = wallet.publicWalletInfo.keys
  return await wallet.otherMethods.getAccountActivationQuote!({
    requestedAccountName,
    currencyCode: 'BTC',
    ownerPublicKey: publicKey,
    activePublicKey: publicKey,
    requestedAccountCurrencyCode: wallet.currencyInfo.currencyCode,
  })
}
/** Buys the wallet's account with bitcoins. */
async function buy(wallet: ZelkCurrencyWallet, { amount, paymentAddress }: Awaited<ReturnType<typeof askPrice>>) {
  const payer = await world.makeTestWallet('bitcoin')
  // The quote names its price in coins, while `makeSpend` wants the smallest unit.
  const nativeAmount = await payer.denominationToNative(amount, 'BTC')
  const signed = await payer.signTx(await payer.makeSpend({ spendTargets: [{ publicAddress: paymentAddress, nativeAmount }] }))
  // The signed payment goes to this method and not through `broadcastTx`. When it is refused, the
  // error ends `buy` here, before the payer saves the transaction.
  await wallet.otherMethods.submitActivationPayment!(signed)
  await payer.saveTx(signed)
  await settle()
}

/**
 * wax is among those left out, so it has its own test.
 */
const plugins = Object.values(currencyPlugins).filter(({ importsOnly }) => !importsOnly)

test.each(plugins.map(({ pluginId }) => pluginId))('%s: a wallet receives, shares its address and sends', async (pluginId) => {
  const { code, digits, activationCosts } = currencyPlugins[pluginId]
  const [anna, ben] = await Promise.all([world.makeTestWallet(pluginId), world.makeTestWallet(pluginId)])
  // Such a currency has no address until an account is bought; without this step there would be
  // nowhere to send to.
  if (activationCosts != null) {
    expect(await addressOf(anna)).toBe('')
    await buy(anna, await askPrice(anna, 'annaannaanna'))
    await buy(ben, await askPrice(ben, 'benbenbenben'))
  }
  const received = BigInt(anna.balances[code])
  expect(received).toBeGreaterThan(0n)

  // 1.2 coins in the smallest unit: with 8 digits, 12 * 10^7 = 120000000. The fraction shows that
  // the uri gives its amount in coins.
  const nativeAmount = (12n * 10n ** BigInt(digits - 1)).toString()
  const publicAddress = await addressOf(ben)
  const uri = await ben.encodeUri({ publicAddress, currencyCode: code, nativeAmount })
  expect(uri).toMatch(/^[a-z]+:.+\?.*amount=1\.2/)
  expect(await anna.parseUri(uri)).toEqual({ publicAddress, nativeAmount, currencyCode: code })
  expect(await anna.parseUri(publicAddress)).toEqual({ publicAddress, currencyCode: code })

  const before = BigInt(ben.balances[code])
  // A quarter leaves room for the fee, which comes on top: the sender loses amount and fee, the
  // receiver gets the full amount.
  const amount = received / 4n
  const { networkFee } = await send(anna, publicAddress, amount.toString())
  await settle()
  expect(anna.balances[code]).toBe((received - amount - BigInt(networkFee)).toString())
  expect(ben.balances[code]).toBe((before + amount).toString())
})

test('wax: keys can be imported, but there are neither new wallets nor addresses', async () => {
  await expect(world.makeTestWallet('wax')).rejects.toThrow('only be imported')
  const wallet = await world.makeTestWallet('wax', { importText: '5KQwrPbwdL6PhXujxW37FSSQZ1JiwsST4cqQzDeyXtP79zkvFD3' })
  // An import alone gives no address; what the wallet can show is its public key.
  expect(await addressOf(wallet)).toBe('')
  expect(wallet.displayPublicSeed).toBe('EOS6MRyAjQq8ud7hVNYcfnVPJqcVpscN5So8BhtHuGYqET5GDW5CV')
})

test('account names: wrong ones, taken ones, and two buyers of the same', async () => {
  const { validateAccount, getActivationSupportedCurrencies, getActivationCost } = makeConfigMethods(currencyPlugins.eos, world.network, world.io, '')!
  expect((await getActivationSupportedCurrencies!()).result).toMatchObject({ BTC: true, ETH: true })
  expect(await getActivationCost!('EOS')).toBe('1')
  await expect(validateAccount!('Anna')).rejects.toMatchObject({ name: 'ErrorInvalidAccountName' })
  expect(await validateAccount!('annaannaanna')).toEqual({ result: 'AccountAvailable' })

  const [anna, ben] = await Promise.all([world.makeTestWallet('eos'), world.makeTestWallet('eos')])
  const moved = jest.fn()
  anna.on('addressChanged', moved)
  const news = jest.fn()
  anna.on('newTransactions', news)
  // Both quotes are taken while the name is free. A quote reserves nothing: the first payment
  // wins.
  const [price, latePrice] = [await askPrice(anna, 'annaannaanna'), await askPrice(ben, 'annaannaanna')]
  await buy(anna, price)
  // Getting the account changes the address once, but doesn't count as a new transaction.
  expect(moved).toHaveBeenCalledTimes(1)
  expect(news).not.toHaveBeenCalled()
  await expect(validateAccount!('annaannaanna')).rejects.toMatchObject({ name: 'ErrorAccountUnavailable' })
  // Whoever pays too late keeps the money: the network refuses the payment.
  await expect(buy(ben, latePrice)).rejects.toMatchObject({ name: 'ErrorAccountUnavailable' })
})

test('an ordinary address is refused as a FIO name without any server', async () => {
  const { errorCodes = {} } = currencyPlugins.fio.currencyInfo.defaultSettings ?? {}
  const { getConnectedPublicAddress } = makeConfigMethods(currencyPlugins.fio, world.network, world.io, '')!
  // With the network cut, the error below can only come from a check of the text itself.
  world.control.cut()
  await expect(getConnectedPublicAddress!('bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4', 'BTC', 'BTC')).rejects.toMatchObject({
    labelCode: errorCodes.INVALID_FIO_ADDRESS,
  })
  world.control.restore()
})
