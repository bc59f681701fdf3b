// Bundles what the app runs in partners' pages. Run it after a change to src/helpers/objectBridge: a test compares the result with what "--print" says.
import { writeFileSync } from 'node:fs'

import { build } from 'esbuild'

const { outputFiles } = await build({
  bundle: true,
  entryPoints: ['src/helpers/objectBridge/page.ts'],
  format: 'iife',
  minify: true,
  target: 'es2020',
  tsconfigRaw: '{}',
  write: false,
})
const text = `${JSON.stringify(outputFiles[0].text)}\n`
if (process.argv[2] === '--print') process.stdout.write(text)
else writeFileSync('src/helpers/objectBridge/pageScript.json', text)
