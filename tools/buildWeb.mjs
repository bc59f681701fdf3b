import { mkdirSync } from 'node:fs'
import { pathToFileURL } from 'node:url'

import { fail, run } from './run.mjs'

/** Builds the browser target into dist/release or, with the test controls inside, dist/test. */
export const buildWeb = (kind) =>
  // The cache keeps old values of the environment, so each kind has one of its own.
  run(`expo export -p web --output-dir dist/${kind}`, { EXPO_PUBLIC_TEST: kind === 'test' ? '1' : '', TMPDIR: cacheFolder(kind) })

function cacheFolder(kind) {
  const folder = `${process.cwd()}/node_modules/.cache/zelk-${kind}`
  mkdirSync(folder, { recursive: true })
  return folder
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) await buildWeb(process.argv[2] ?? 'release').catch(fail)
