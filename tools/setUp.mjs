// Before npm's own scripts: installs the packages unless the lock file's are there. It can import none itself.
import { existsSync, lstatSync, readFileSync, unlinkSync } from 'node:fs'

import { fail, run } from './run.mjs'

const readPackages = (path) => (existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')).packages : {})
const wanted = readPackages('package-lock.json')
const installed = readPackages('node_modules/.package-lock.json')
delete wanted[''] // the project itself

// npm leaves out optional packages that are made for other systems
const isThere = ([place, { optional }]) => (place in installed ? installed[place].version === wanted[place]?.version : optional)
if (!Object.entries({ ...installed, ...wanted }).every(isThere)) {
  // npm would empty the folder behind a link, which may be another checkout's
  if (lstatSync('node_modules', { throwIfNoEntry: false })?.isSymbolicLink()) unlinkSync('node_modules')
  await run('npm ci --no-audit --no-fund').catch(fail)
}
