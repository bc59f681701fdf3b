// A newcomer's first command on a fresh clone: npm start installs the packages, builds the app and serves it.
import { spawn } from 'node:child_process'
import { setTimeout as wait } from 'node:timers/promises'

import { fail } from './run.mjs'

const port = 8178
// a group of its own, so that the end reaches all that npm has started
const start = spawn('npm', ['start'], { stdio: 'inherit', detached: true, env: { ...process.env, PORT: port } })
process.on('exit', () => start.exitCode == null && process.kill(-start.pid))
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(1))
start.on('exit', () => fail(new Error('npm start has ended')))

const get = (path) => fetch(`http://127.0.0.1:${port}${path}`)
let page
while (page == null) {
  await wait(1000)
  page = await get('/').catch(() => undefined)
}
const script = /<script src="([^"]+)/.exec(await page.text())?.[1]
const answer = await get(script ?? '/no-script.js')
if (!answer.ok) fail(new Error('npm start serves no app'))
process.exit(0)
