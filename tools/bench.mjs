// npm run bench [name …]: the figures of every file in bench/, or of the named ones alone.
import { readdirSync } from 'node:fs'

import { chromium } from '@playwright/test'

import { buildWeb } from './buildWeb.mjs'
import { findChromium } from './chromium.mjs'
import { fail } from './run.mjs'
import { serve } from './serve.mjs'

const names = readdirSync('bench').map((file) => file.replace('.mjs', ''))
const chosen = process.argv.slice(2)
const servers = []
const addresses = {}

async function serveFolder(folder) {
  const server = await serve(folder, 0)
  servers.push(server)
  return `http://127.0.0.1:${server.address().port}`
}
/** Each kind is built once for all files. */
const serveBuild = (kind) => (addresses[kind] ??= buildWeb(kind).then(() => serveFolder(`dist/${kind}`)))

try {
  const unknown = chosen.find((name) => !names.includes(name))
  if (unknown != null) throw new Error(`bench/ has no ${unknown}: it has ${names.join(', ')}`)
  const browser = await chromium.launch({ executablePath: findChromium() })
  for (const name of chosen.length > 0 ? chosen : names) {
    const { bench } = await import(`../bench/${name}.mjs`)
    await bench({ browser, serveBuild, serveFolder })
  }
  await browser.close()
  for (const server of servers) server.close()
} catch (error) {
  fail(error)
}
