// npm test: types, lint, formatting, unit tests and browser tests.
import { buildWeb } from './buildWeb.mjs'
import { findChromium } from './chromium.mjs'
import { fail, run } from './run.mjs'

try {
  const chromium = findChromium()
  await Promise.all([run('npm run types'), run('npm run lint'), run('prettier --check --log-level warn .'), buildWeb('test')])
  await run('jest --silent')
  await run('playwright test', { CHROMIUM: chromium })
} catch (error) {
  fail(error)
}
