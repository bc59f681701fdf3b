/*
 * Buys a swap from litecoin to dogecoin and then a FIO domain, in a core whose store stops taking
 * writes after a set number of them. After each such stop a second core opens on the texts that
 * were stored, and balances are compared with what was bought. The number of allowed writes grows
 * by one per round, until a round in which both purchases finish.
 */
import { makeTestCore, testUser } from './makeTestCore'
import { startWallet } from './makeTestWallets'
import { memoryStore } from './memoryStore'
import type { ZelkAccount } from '../../core-shim/types/account'
import type { FioWalletMethods } from '../../core-shim/types/otherMethods'

const amount = '50000000'

async function openWallets(account: ZelkAccount) {
  const wallets = Object.values(account.currencyWallets)
  await Promise.all(wallets.map(startWallet))
  const find = (pluginId: string) => wallets.find(({ currencyInfo }) => currencyInfo.pluginId === pluginId)!
  return { litecoin: find('litecoin'), dogecoin: find('dogecoin'), fio: find('fio') }
}

/** An exchange, and a domain that is paid for. */
async function buy(account: ZelkAccount) {
  const { dogecoin, fio, litecoin } = await openWallets(account)
  const quote = await account.fetchSwapQuote({
    fromWallet: litecoin,
    toWallet: dogecoin,
    fromCurrencyCode: 'LTC',
    toCurrencyCode: 'DOGE',
    nativeAmount: amount,
    quoteFor: 'from',
  })
  const { transaction } = await quote.approve()
  await litecoin.saveTx(transaction)
  const { publicKey } = fio.publicWalletInfo.keys
  await (fio.otherMethods as FioWalletMethods).fioAction('registerFioDomain', { fio_domain: 'mine', max_fee: 1e12, owner_fio_public_key: publicKey })
}

test('whichever write is the last before a crash, nothing is paid without what it buys', async () => {
  const start = new Map<string, string>()
  const first = makeTestCore(memoryStore(start))
  const { account } = await first.signUp()
  for (const pluginId of ['litecoin', 'dogecoin', 'fio']) {
    await account.createCurrencyWallet(`wallet:${pluginId}`, { name: pluginId, fiatCurrencyCode: 'iso:USD' })
  }
  const { litecoin, dogecoin } = await openWallets(account)
  const [paidBefore, heldBefore] = [BigInt(litecoin.balances.LTC), BigInt(dogecoin.balances.DOGE)]
  await first.close()

  let bought = { swap: 0, domain: 0 }
  let isWhole = false
  for (let allowed = 0; !isWhole; allowed++) {
    // A fresh copy for each round, so that the purchases of one round don't add to the texts the
    // next one starts from.
    const texts = new Map(start)
    // Counting starts after the login: Infinity minus one is still Infinity, so writes pass freely
    // until `left` is set to `allowed`.
    let left = Infinity
    let crash = () => {}
    const crashed = new Promise<'crashed'>((resolve) => (crash = () => resolve('crashed')))
    const dying = makeTestCore(
      memoryStore(texts, () => {
        // With `allowed` at 2, two writes pass and the third sets off the crash. Later ones find
        // `left` below zero and hang as well.
        if (left-- > 0) return
        crash()
        return new Promise(() => {}) // the write never happens, and nothing after it
      }),
    )
    const dyingAccount = await (await dying.makeContext()).loginWithKey(testUser.username, account.loginKey, { pauseWallets: true })
    left = allowed
    // A purchase whose write hangs never settles, so the race is what ends the round. A finished
    // `buy` gives undefined, which counts as whole.
    isWhole = (await Promise.race([crashed, buy(dyingAccount)])) !== 'crashed'

    const core = makeTestCore(memoryStore(texts))
    const again = await openWallets(await (await core.makeContext()).loginWithKey(testUser.username, account.loginKey, { pauseWallets: true }))
    const isPaid = BigInt(again.litecoin.balances.LTC) < paidBefore
    // `allowed` stands on both sides only so that a failure shows the round it happened in.
    expect([allowed, BigInt(again.dogecoin.balances.DOGE) > heldBefore]).toEqual([allowed, isPaid])
    const [payment] = await again.litecoin.getTransactions({ currencyCode: 'LTC', startEntries: 1 })
    // This holds also when the crash came after `approve` but before `saveTx`.
    if (isPaid) expect(payment.swapData?.orderId).toMatch(/^[\da-f]{16}$/)
    const domains = await (again.fio.otherMethods as FioWalletMethods).getFioDomains()
    expect([allowed, BigInt(again.fio.balances.FIO) < 900n * 10n ** 9n]).toEqual([allowed, domains.length === 1])
    bought = { swap: bought.swap + Number(isPaid), domain: bought.domain + domains.length }
    await core.close()
    await dying.close()
  }
  // The swap comes first in `buy`, so some crashes leave a swap without a domain. The last round
  // has both.
  expect(bought.swap).toBeGreaterThan(bought.domain)
  expect(bought.domain).toBeGreaterThan(0)
})
