// As far as a machine without phone toolchains can tell: both bundles compile, and the native projects can be generated.
import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

import { fail, run } from './run.mjs'

const project = mkdtempSync(join(tmpdir(), 'zelk-native-'))
try {
  await run('expo export -p android -p ios --output-dir dist/phones')
  for (const name of ['package.json', 'app.json', 'assets', 'src/assets']) cpSync(name, join(project, name), { recursive: true })
  symlinkSync(`${process.cwd()}/node_modules`, join(project, 'node_modules'))
  await run(`cd ${project} && expo prebuild --no-install --clean`, { PATH: `${process.cwd()}/node_modules/.bin:${process.env.PATH}` })
} catch (error) {
  fail(error)
} finally {
  rmSync(project, { recursive: true, force: true })
}
