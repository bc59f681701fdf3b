// npm run bench: how long the browser build takes to its first text, beside an empty app of the same framework; then the wallet core.
import { chromium } from '@playwright/test'

import { benchCore } from './benchCore.mjs'
import { buildWeb } from './buildWeb.mjs'
import { findChromium } from './chromium.mjs'
import { fail, run } from './run.mjs'
import { serve } from './serve.mjs'

const rounds = 15
const apps = [
  { name: 'empty app', folder: 'dist/empty', port: 8178, times: [] },
  { name: 'Zelk', folder: 'dist/release', port: 8179, times: [] },
]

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

async function measure(browser, { port, times }) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US' })
  const page = await context.newPage()
  await page.addInitScript(noteFirstText)
  await page.goto(`http://127.0.0.1:${port}`)
  const found = await page.waitForFunction(() => globalThis.firstText)
  times.push(await found.jsonValue())
  await context.close()
}

const median = (times) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)]

try {
  await run('cd tools/emptyApp && ../../node_modules/.bin/expo export -p web --output-dir ../../dist/empty')
  await buildWeb('release')
  const servers = await Promise.all(apps.map(({ folder, port }) => serve(folder, port)))
  const browser = await chromium.launch({ executablePath: findChromium() })
  // In turns, so that whatever else the machine does slows both.
  for (let round = 0; round < rounds; round++) for (const app of apps) await measure(browser, app)
  for (const server of servers) server.close()

  const [empty, zelk] = apps.map(({ times }) => median(times))
  for (const { name, times } of apps) console.log(`${name}: first text after ${Math.round(median(times))} ms`)
  console.log(`ratio: ${(zelk / empty).toFixed(2)}`)

  await buildWeb('test')
  const testServer = await serve('dist/test', 8180)
  const page = await browser.newPage()
  await page.goto('http://127.0.0.1:8180')
  await benchCore(page)
  await browser.close()
  testServer.close()
} catch (error) {
  fail(error)
}
