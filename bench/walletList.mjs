// The wallet list of small and large accounts, after a restart and a login by PIN.
import { logIn, openWallets, restart, skipLesson } from '../tools/benchPage.mjs'

const sizes = [10, 100, 1000]

/** Runs in the page, before the app. */
function noteFirstViews() {
  const waiting = { 'first scene': 'Balance', 'first row': 'Wallet 0' }
  const observer = new MutationObserver(() => {
    const text = document.getElementById('root')?.textContent ?? ''
    for (const [view, sign] of Object.entries(waiting)) {
      if (!text.includes(sign)) continue
      delete waiting[view]
      requestAnimationFrame(() => setTimeout(() => performance.mark(view)))
    }
    if (Object.keys(waiting).length === 0) observer.disconnect()
  })
  observer.observe(document, { childList: true, subtree: true, characterData: true })
}

/** Runs in the page: from end to end like after a strong push, while every 10 ms somebody pays one of the addresses. */
async function scroll(addresses) {
  const list = [...document.querySelectorAll('div')].find((each) => each.scrollHeight > each.clientHeight && getComputedStyle(each).overflowY === 'auto')
  list.scrollTop = 0
  const getLongest = globalThis.watchBlocks()
  const frames = [await new Promise(requestAnimationFrame)]
  for (let paid = 0; list.scrollTop + list.clientHeight < list.scrollHeight - 1; list.scrollTop += 150) {
    frames.push(await new Promise(requestAnimationFrame))
    for (; paid < addresses.length && frames.at(-1) - frames[0] > paid * 10; paid++) {
      void globalThis.zelkTestControl.payIn({ ...addresses[paid], amount: '1000000000' })
    }
  }
  const longest = getLongest()
  const late = frames.filter((time, i) => time - frames[i - 1] > 25).length
  list.scrollTop = 0
  return { longest, frames: frames.length, late }
}

/** Runs in the page: how long the first row takes to show a payment. */
async function pay(address) {
  const row = [...document.querySelectorAll('[role=button]')].find(({ textContent }) => textContent.includes('Wallet 0'))
  const before = row.textContent
  const start = performance.now()
  void globalThis.zelkTestControl.payIn({ ...address, amount: '5000000000' })
  while (row.textContent === before) await new Promise(requestAnimationFrame)
  return performance.now() - start
}

async function measure({ addresses, page }, size) {
  await page.addInitScript(noteFirstViews)
  await logIn(page)
  await page.waitForFunction(() => performance.getEntriesByName('first row').length)
  const firstViews = await page.evaluate(() => ['first scene', 'first row'].map((view) => Math.round(performance.measure('', 'login', view).duration)))
  await skipLesson(page)

  const waking = await page.evaluate(scroll, [])
  const rest = () => page.waitForTimeout(5000 + 10 * size)
  await rest()
  const awake = await page.evaluate(scroll, [])
  await rest()
  // the refresh pauses for 3 seconds now and then: the shortest of three has met no pause
  const paid = []
  for (let payment = 0; payment < 3; payment++) {
    paid.push(await page.evaluate(pay, addresses[0]))
    await page.waitForTimeout(7000)
  }
  await rest()
  const busy = await page.evaluate(scroll, addresses.slice(0, 100))

  const session = await page.context().newCDPSession(page)
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = await session.send('Runtime.getHeapUsage')

  const tell = ({ longest, frames, late }) => `longest block ${Math.round(longest)} ms, ${late} of ${frames} frames late`
  console.log(`${size} wallets: first scene ${firstViews[0]} ms and first rows ${firstViews[1]} ms after the login, ${Math.round(usedSize / 1e6)} MB`)
  console.log(`  scrolling while they wake: ${tell(waking)}`)
  console.log(`  later: ${tell(awake)}`)
  console.log(`  with 100 payments in a second: ${tell(busy)}`)
  console.log(`  a payment shows after ${Math.round(Math.min(...paid))} ms`)
}

/** Runs in the page: how long each login waits for what the two-factor reminder reads. */
async function remind() {
  const context = await globalThis.zelkTestControl.makeContext()
  const times = []
  for (let login = 0; login < 7; login++) {
    const account = await context.loginWithPassword('bench', 'Correct horse 1', { pauseWallets: true })
    const start = performance.now()
    await Promise.all(['createdAt', 'lastOtpCheck', 'OtpDontAsk'].map((item) => account.dataStore.getItem('app.zelk.login', item).catch(() => {})))
    times.push(performance.now() - start)
    await account.logout()
  }
  return times.sort((a, b) => a - b)[3]
}

export async function bench(setup) {
  for (const size of sizes) {
    const device = await openWallets(setup, size)
    await measure(device, size)
    await restart(device.page)
    console.log(`  the two-factor reminder adds ${(await device.page.evaluate(remind)).toFixed(1)} ms to a login`)
    await device.context.close()
  }
}
