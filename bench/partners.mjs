// A partner's page: how soon it has the wallet, how soon the wallet answers, and how long a long history takes to get there.
import { getMedian, logIn, openHistory, openWallets, skipLesson } from '../tools/benchPage.mjs'

const size = 1000
const payments = 20_000
const rounds = 15

/** Runs in the app and in the partner's page: notes the last tap and when the provider came. */
function watchMoments() {
  addEventListener('click', () => (globalThis.tappedAt = Date.now()), true)
  document.addEventListener('zelkProviderReady', () => (globalThis.readyAt = Date.now()))
}

const press = (page, name) => page.getByRole('button', { name }).first().click()

/** Opens an offer, and yields the partner's page with the time that it took. */
async function openOffer(page) {
  await press(page, /Sofort/)
  await page.frameLocator('iframe').getByText('Connected').waitFor()
  const frame = page.frames().find((other) => other.url().includes('/partner/'))
  return { frame, time: (await frame.evaluate(() => globalThis.readyAt)) - (await page.evaluate(() => globalThis.tappedAt)) }
}

async function openOffers(page) {
  await page.addInitScript(watchMoments)
  await logIn(page)
  await skipLesson(page)
  await page.waitForTimeout(15_000) // the wallets wake
  await page.getByRole('tab', { name: 'Buy' }).click()
  await press(page, 'OK')
  await press(page, 'Germany')
}

/** Runs in the partner's page. */
async function ask(count) {
  const times = []
  for (let i = 0; i < count; i++) {
    const start = performance.now()
    await globalThis.zelkProvider.getCurrentWalletInfo()
    times.push(performance.now() - start)
  }
  return times
}

export async function bench(setup) {
  const many = await openWallets(setup, size)
  await openOffers(many.page)
  const openings = []
  const answers = []
  for (let i = 0; i < rounds; i++) {
    const { frame, time } = await openOffer(many.page)
    openings.push(time)
    answers.push(...(await frame.evaluate(ask, 10)))
    await press(many.page, 'Exit')
    await many.page.waitForTimeout(1000)
  }
  console.log(`${size} wallets: a partner's page has the wallet ${getMedian(openings)} ms after the tap, the first one after ${openings[0]} ms`)
  console.log(`  the wallet answers it after ${getMedian(answers).toFixed(1)} ms`)
  await many.context.close()

  const { context, page } = await openHistory(setup, { pluginId: 'bitcoin', code: 'BTC', payments, noteEvery: 20 })
  await openOffers(page)
  const { frame } = await openOffer(page)
  const shared = frame.evaluate(async () => {
    const { transactions } = await globalThis.zelkProvider.getWalletHistory()
    return { count: transactions.length, end: Date.now() }
  })
  await press(page, 'Yes')
  const { count, end } = await shared
  console.log(`  ${count} payments are shared in ${end - (await page.evaluate(() => globalThis.tappedAt))} ms`)
  await context.close()
}
