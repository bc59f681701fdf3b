// npm start: builds the app for the browser, serves it and prints the address.
import { buildWeb } from './buildWeb.mjs'
import { fail } from './run.mjs'
import { serve } from './serve.mjs'

const port = Number(process.env.PORT ?? 8080)
try {
  await buildWeb('local')
  await serve('dist/local', port)
  console.log(`\nZelk runs at http://localhost:${port}`)
} catch (error) {
  fail(error)
}
