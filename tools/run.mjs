import { spawn } from 'node:child_process'
import { delimiter, join } from 'node:path'

/** Runs a command with the project's own programs on the path; rejects when it fails. */
export const run = (command, env = {}) =>
  new Promise((resolve, reject) => {
    const path = join(process.cwd(), 'node_modules/.bin') + delimiter + process.env.PATH
    const child = spawn(command, { shell: true, stdio: 'inherit', env: { ...process.env, PATH: path, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...env } })
    child.on('error', reject)
    child.on('exit', (code) => (code === 0 ? resolve() : reject(new Error(`failed: ${command}`))))
  })

/** The end of a script: one line in place of a stack trace. */
export const fail = (error) => {
  console.error(error.message)
  process.exit(1)
}
