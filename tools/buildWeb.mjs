import { mkdirSync } from 'node:fs'
import { resolve } from 'node:path'
import { pathToFileURL } from 'node:url'

import { fail, run } from './run.mjs'

/**
 * Builds the browser target into a folder of dist/: "release", "test" with the test controls inside,
 * or "local", which like the tests finds the app's own servers where the page comes from.
 */
export function buildWeb(kind) {
  // The cache keeps old values of the environment, so each kind has one of its own.
  const cache = resolve(`node_modules/.cache/zelk-${kind}`)
  mkdirSync(cache, { recursive: true })
  return run(`expo export -p web --output-dir dist/${kind}`, {
    EXPO_PUBLIC_TEST: kind === 'test' ? '1' : '',
    EXPO_PUBLIC_SERVERS: kind === 'release' ? '' : '/servers',
    TEMP: cache, // for Windows
    TMPDIR: cache,
    ZELK_WEB: '1',
  })
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) await buildWeb(process.argv[2] ?? 'release').catch(fail)
