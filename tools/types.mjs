// npm run types: the same code is checked as the browser, iOS and Android will resolve it.
import { fail, run } from './run.mjs'

await Promise.all(['tsconfig.json', 'tsconfig.ios.json', 'tsconfig.android.json'].map((config) => run(`tsc -p ${config}`))).catch(fail)
