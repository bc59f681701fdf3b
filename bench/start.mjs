// How long the browser build takes to its first text, beside an empty app of the same framework.
import { run } from '../tools/run.mjs'

const rounds = 15

/** Runs in the page. The splash stands outside of the root element. */
function noteFirstText() {
  const observer = new MutationObserver(() => {
    const text = document.getElementById('root')?.textContent.trim()
    if (!text) return
    globalThis.firstText = performance.now()
    observer.disconnect()
  })
  observer.observe(document, { childList: true, subtree: true, characterData: true })
}

async function measure(browser, { address, times }) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US' })
  const page = await context.newPage()
  await page.addInitScript(noteFirstText)
  await page.goto(address)
  const found = await page.waitForFunction(() => globalThis.firstText)
  times.push(await found.jsonValue())
  await context.close()
}

const median = (times) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)]

export async function bench({ browser, serveBuild, serveFolder }) {
  await run('cd tools/emptyApp && expo export -p web --output-dir ../../dist/empty')
  const apps = [
    { name: 'empty app', address: await serveFolder('dist/empty'), times: [] },
    { name: 'Zelk', address: await serveBuild('release'), times: [] },
  ]
  // In turns, so that whatever else the machine does slows both.
  for (let round = 0; round < rounds; round++) for (const app of apps) await measure(browser, app)

  const [empty, zelk] = apps.map(({ times }) => median(times))
  for (const { name, times } of apps) console.log(`${name}: first text after ${Math.round(median(times))} ms`)
  console.log(`ratio: ${(zelk / empty).toFixed(2)}`)
}
