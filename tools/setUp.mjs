// Before npm's own scripts: installs the packages when they are missing or older than the lock file. It can import none itself.
import { existsSync, statSync } from 'node:fs'

import { fail, run } from './run.mjs'

const installed = 'node_modules/.package-lock.json'
const fresh = existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs
if (!fresh) await run('npm ci --no-audit --no-fund').catch(fail)
