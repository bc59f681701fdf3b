// The release build holds nothing that only tests may use.
import { readdirSync, readFileSync } from 'node:fs'

import { buildWeb } from './buildWeb.mjs'
import { fail } from './run.mjs'

const marks = ['zelkTestControl', 'Coins4Developers', 'ComponentsPage']

try {
  await buildWeb('release')
  const scripts = readdirSync('dist/release', { recursive: true }).filter((name) => name.endsWith('.js'))
  for (const script of scripts) {
    const text = readFileSync(`dist/release/${script}`, 'utf8')
    for (const mark of marks) if (text.includes(mark)) throw new Error(`The release build holds test code: ${mark} in ${script}`)
  }
} catch (error) {
  fail(error)
}
