/*
 * Lets three tabs of one account make random payments, swaps and accelerations at the same time,
 * with blocks arriving in between. Each tab records what its wallets' events say about every
 * payment, and `move` picks what a tab does next. At the end `findWrong` compares those records
 * and the balances with the wallets' histories, which must agree in all tabs.
 */
import { makeTestCore, testUser } from './makeTestCore'
import { settle, startWallet } from './makeTestWallets'
import { memoryStore } from './memoryStore'
import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkTransaction } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'

/**
 * A whole number from 0 to `sides - 1`, so `pause()` waits 0 to 3 milliseconds.
 */
const roll = (sides: number) => Math.floor(Math.random() * sides)
const pause = (most = 4) => new Promise<void>((resolve) => setTimeout(resolve, roll(most)))

/** What a tab shows of its payments, as its wallets have told it: above 0 confirmed, below dropped. */
async function openTab(account: ZelkAccount) {
  const wallets = Object.values(account.currencyWallets)
  const shown = new Map<string, number>()
  // The wallet is part of the key because a payment between two wallets of the account has the
  // same txid in both. A height of 0, not yet confirmed, is kept as 0.
  const take = (list: ZelkTransaction[]) => list.forEach(({ blockHeight, txid, wallet }) => shown.set(`${wallet?.id} ${txid}`, Math.sign(blockHeight)))
  // Listening begins before the wallets start, so that nothing told during the start is missed.
  for (const wallet of wallets) for (const event of ['newTransactions', 'transactionsChanged'] as const) wallet.on(event, take)
  await Promise.all(wallets.map(startWallet))
  return { account, shown, wallets }
}
type Tab = Awaited<ReturnType<typeof openTab>>

async function pay(wallet: ZelkCurrencyWallet, payee: ZelkCurrencyWallet) {
  const { publicAddress } = await payee.getReceiveAddress()
  return await wallet.makeSpend({ spendTargets: [{ publicAddress, nativeAmount: '1000' }], metadata: {} })
}
async function accelerate(wallet: ZelkCurrencyWallet) {
  // The newest payment is the one replaced. With no history `last` is undefined, and the move
  // fails like a refused one.
  const [last] = await wallet.getTransactions({ currencyCode: wallet.currencyInfo.currencyCode, startEntries: 1 })
  return await wallet.makeSpend({ spendTargets: [], rbfTxid: last.txid })
}
async function move({ account, wallets }: Tab) {
  // The first two wallets swap roles at random and pay each other. The third only receives
  // exchanges.
  const [wallet, payee, other] = roll(2) === 0 ? wallets : [wallets[1], wallets[0], wallets[2]]
  // Of ten equal chances, 0 is an exchange, 1 to 4 are payments and 5 to 9 are accelerations.
  const what = roll(10)
  if (what === 0) {
    const codes = { fromCurrencyCode: wallet.currencyInfo.currencyCode, toCurrencyCode: other.currencyInfo.currencyCode }
    const quote = await account.fetchSwapQuote({ fromWallet: wallet, toWallet: other, ...codes, nativeAmount: '50000000000000000', quoteFor: 'from' })
    return await wallet.saveTx((await quote.approve()).transaction)
  }
  const sent = await wallet.broadcastTx(await wallet.signTx(await (what < 5 ? pay(wallet, payee) : accelerate(wallet))))
  // Leaves time for other tabs and blocks to come between sending a payment and saving it.
  await pause(20)
  await wallet.saveTx(sent)
}

/** Wallets whose balance isn't the sum of their history, and payments that show as something else than they are. */
async function findWrong({ shown, wallets }: Tab): Promise<string[]> {
  const wrong = wallets.map(async ({ balances, currencyInfo: { currencyCode }, getTransactions, id }) => {
    const history = await getTransactions({ currencyCode })
    // Dropped payments stay in the history but moved nothing, so they don't count: with 9, -2 and
    // a dropped -3 the sum is 7.
    const sum = history.reduce((total, { blockHeight, nativeAmount }) => (blockHeight < 0 ? total : total + BigInt(nativeAmount)), 0n)
    // A payment that no event ever told of gives undefined here, which counts as misread too.
    const misread = history.filter(({ blockHeight, txid }) => shown.get(`${id} ${txid}`) !== Math.sign(blockHeight))
    return [...(String(sum) === balances[currencyCode] ? [] : [`${balances[currencyCode]} in place of ${sum}`]), ...misread.map(({ txid }) => txid)]
  })
  return (await Promise.all(wrong)).flat()
}

test('whatever several tabs pay, exchange and accelerate at once, each shows what is left and what became of every payment', async () => {
  // Every write takes a random moment, so the tabs' writes interleave differently from run to run.
  const store = memoryStore(new Map(), () => pause())
  const core = makeTestCore(store)
  const { account } = await core.signUp()
  for (const pluginId of ['ethereum', 'ethereum', 'polygon']) {
    const { id } = await account.createCurrencyWallet(`wallet:${pluginId}`, { name: pluginId, fiatCurrencyCode: 'iso:USD' })
    const { publicAddress: address } = await account.currencyWallets[id].getReceiveAddress()
    await core.control.payIn({ pluginId, address, amount: '9000000000000000000' })
  }
  const login = async () => await (await core.openTab().makeContext()).loginWithPIN(testUser.username, testUser.pin, { pauseWallets: true })
  // The tab that signed up is one of the three, and the other two log in on their own.
  const tabs = await Promise.all([account, await login(), await login()].map(openTab))
  await core.control.makeBlock()

  const makeBlock = () => pause(40).then(core.control.makeBlock)
  let made = 0
  for (let round = 0; round < 40; round++) {
    // Of two payments from one wallet at once, the second is refused.
    const [moves] = await Promise.all([Promise.allSettled(tabs.map(move)), roll(2) === 0 ? makeBlock() : undefined])
    made += moves.filter(({ status }) => status === 'fulfilled').length
  }
  // Of 120 attempted moves more than 20 must succeed, or the comparison below would prove little.
  expect(made).toBeGreaterThan(20)
  let wrong = await Promise.all(tabs.map(findWrong))
  // Tabs may learn of the last changes late. They get up to 50 more chances to catch up, and the
  // wait ends as soon as nothing is wrong.
  for (let patience = 50; patience > 0 && wrong.flat().length > 0; patience--) {
    await settle()
    wrong = await Promise.all(tabs.map(findWrong))
  }
  expect(wrong).toEqual([[], [], []])
  await core.close()
})
