// A newcomer's first command on a fresh clone: npm start installs the packages, builds the app and serves it.
import { spawn } from 'node:child_process'
import { createInterface } from 'node:readline'

import { fail } from './run.mjs'

// a group of its own, so that the end reaches all that npm has started; any free port, or another copy's app could answer
const start = spawn('npm', ['start'], { stdio: ['inherit', 'pipe', 'inherit'], detached: true, env: { ...process.env, PORT: '0' } })
process.on('exit', () => start.exitCode == null && process.kill(-start.pid))
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(1))
start.on('exit', () => fail(new Error('npm start has ended')))

let address
for await (const line of createInterface({ input: start.stdout })) {
  console.log(line)
  address = /http:\/\/localhost:\d+/.exec(line)?.[0]
  if (address != null) break
}
const page = await fetch(address)
const script = /<script src="([^"]+)/.exec(await page.text())?.[1]
const answer = await fetch(address + (script ?? '/no-script.js'))
if (!answer.ok) fail(new Error('npm start serves no app'))
process.exit(0)
