import { existsSync, statSync } from 'node:fs'

import { run } from './run.mjs'

/** Installs the packages when they are missing or older than the lock file. */
export async function setUp() {
  const installed = 'node_modules/.package-lock.json'
  const fresh = existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs
  if (!fresh) await run('npm ci --no-audit --no-fund')
}
