// node tools/testPhone.mjs [ROAD…]: builds the app for Android and walks the roads of e2e/phone/ on the phones' JavaScript engine.
// It draws with React Native's own renderer; all that is native has a stand-in in tools/phone/.
import { transformSync } from '@babel/core'
import { mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { resolve } from 'node:path'

import { fail, run } from './run.mjs'

const output = 'dist/phone'
const engine = `node_modules/hermes-engine-cli/${process.platform === 'darwin' ? 'osx' : 'linux64'}-bin/hermes`
const parts = ['olderEngine', 'time', 'system', 'views', 'nativeModules', 'expoModules', 'commands']

/** Each file has a scope of its own; all share `phone`. */
function read(file, start = '(() => {', end = '})()') {
  const options = {
    filename: resolve(file),
    presets: [['babel-preset-expo', { enableBabelRuntime: false, disableImportExportTransform: true }]],
    caller: { name: 'metro', platform: 'android' },
    configFile: false,
    babelrc: false,
    sourceType: 'script',
  }
  return `;${transformSync(`${start}\n${readFileSync(file, 'utf8')}\n${end}`, options).code}\n`
}

try {
  mkdirSync(output, { recursive: true })
  const bundle = `${output}/app.js`
  await run(`expo export:embed --platform android --dev false --minify false --entry-file index.ts --bundle-output ${bundle}`, {
    EXPO_OVERRIDE_METRO_CONFIG: resolve('tools/phone/metro.config.cjs'),
    CI: '1',
  })
  const { version } = createRequire(import.meta.url)('react-native-nitro-modules/package.json')
  const start = `globalThis.phone = { nitroVersion: '${version}' }\n`
  const phone = start + parts.map((name) => read(`tools/phone/${name}.js`)).join('') + readFileSync(bundle, 'utf8')
  const wanted = process.argv.slice(2)
  for (const file of readdirSync('e2e/phone')) {
    const road = file.replace('.js', '')
    if (wanted.length > 0 && !wanted.includes(road)) continue
    const program = `${output}/${road}.js`
    writeFileSync(program, `${phone}\n${read(`e2e/phone/${file}`, 'phone.run(async () => {', '})')}`)
    console.log(`On a phone: ${road}`)
    await run(`${engine} -w -lazy -Xmicrotask-queue ${program}`)
  }
} catch (error) {
  fail(error)
}
