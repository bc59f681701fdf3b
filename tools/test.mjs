// npm test: types, lint, unit tests and browser tests.
import { buildWeb } from './buildWeb.mjs'
import { findChromium } from './chromium.mjs'
import { fail, run } from './run.mjs'
import { setUp } from './setUp.mjs'

try {
  await setUp()
  const chromium = findChromium()
  await Promise.all([run('npm run types'), run('npm run lint'), buildWeb('test')])
  await run('jest --silent')
  await run('playwright test', { CHROMIUM: chromium })
} catch (error) {
  fail(error)
}
