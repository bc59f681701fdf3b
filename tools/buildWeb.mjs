import { mkdirSync } from 'node:fs'
import { pathToFileURL } from 'node:url'

import { fail, run } from './run.mjs'

/**
 * Builds the browser target into a folder of dist/: "release", "test" with the test controls inside,
 * or "local", which like the tests finds the app's own servers where the page comes from.
 */
export const buildWeb = (kind) =>
  // The cache keeps old values of the environment, so each kind has one of its own.
  run(`expo export -p web --output-dir dist/${kind}`, {
    EXPO_PUBLIC_TEST: kind === 'test' ? '1' : '',
    EXPO_PUBLIC_SERVERS: kind === 'release' ? '' : '/servers',
    TMPDIR: cacheFolder(kind),
    ZELK_WEB: '1',
  })

function cacheFolder(kind) {
  const folder = `${process.cwd()}/node_modules/.cache/zelk-${kind}`
  mkdirSync(folder, { recursive: true })
  return folder
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) await buildWeb(process.argv[2] ?? 'release').catch(fail)
