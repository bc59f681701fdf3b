// npm start: builds the app for the browser, serves it and prints the address.
import { buildWeb } from './buildWeb.mjs'
import { fail } from './run.mjs'
import { serve } from './serve.mjs'

try {
  await buildWeb('local')
  const server = await serve('dist/local', Number(process.env.PORT ?? 8080))
  console.log(`\nZelk runs at http://localhost:${server.address().port}`)
} catch (error) {
  fail(error)
}
