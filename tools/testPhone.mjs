// node tools/testPhone.mjs [ROAD…]: builds the app for Android and walks the roads of e2e/phone/ on the phones' JavaScript engine.
// It draws with React Native's own renderer; all that is native has a stand-in in tools/phone/. The engine runs what ends in .js there,
// and asks this process, which has the .mjs files, where the views stand.
import { transformSync } from '@babel/core'
import { mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { resolve } from 'node:path'

import { runOnHermes } from './phone/hermes.mjs'
import { layOut } from './phone/layout.mjs'
import { fail, run } from './run.mjs'

const output = 'dist/phone'
const parts = ['olderEngine', 'time', 'system', 'places', 'touch', 'keyboard', 'views', 'nativeModules', 'expoModules', 'commands']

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
  const roads = readdirSync('e2e/phone').map((file) => file.replace('.js', ''))
  const walk = async (road) => {
    const program = `${output}/${road}.js`
    writeFileSync(program, `${phone}\n${read(`e2e/phone/${road}.js`, 'phone.run(async () => {', '})')}`)
    console.log(`On a phone: ${road}\n${await runOnHermes(program, layOut)}`)
  }
  await Promise.all(roads.filter((road) => wanted.length === 0 || wanted.includes(road)).map(walk))
} catch (error) {
  fail(error)
}
