// As far as a machine without phone toolchains can tell: both bundles compile, and the native projects can be generated.
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

import { fail, run } from './run.mjs'
import withPartnerPages from './withPartnerPages.js'

const project = mkdtempSync(join(tmpdir(), 'zelk-native-'))
const read = (...path) => readFileSync(join(project, ...path), 'utf8')

/** The partners' pages lie where the app looks for them, and Xcode takes them along. */
function checkPartnerPages() {
  const page = read('servers/partner/index.html')
  for (const folder of withPartnerPages.folders) {
    for (const place of ['android/app/src/main/assets', 'ios'])
      if (read(place, 'plugins', folder, 'index.html') !== page) throw new Error(`${place} has another page`)
  }
  const resources = /Begin PBXResourcesBuildPhase[^]*End PBXResourcesBuildPhase/.exec(read('ios/Zelk.xcodeproj/project.pbxproj'))?.[0]
  if (!resources?.includes('/* plugins in Resources */')) throw new Error("Xcode leaves the partners' pages out")
}

try {
  await run('expo export -p android -p ios --output-dir dist/phones')
  for (const name of ['package.json', 'app.json', 'app.config.js', 'google-services.json', 'assets', 'src/assets', 'servers/partner', 'tools'])
    if (existsSync(name)) cpSync(name, join(project, name), { recursive: true })
  symlinkSync(`${process.cwd()}/node_modules`, join(project, 'node_modules'))
  await run(`cd ${project} && expo prebuild --no-install --clean`)
  checkPartnerPages()
} catch (error) {
  fail(error)
} finally {
  rmSync(project, { recursive: true, force: true })
}
