import { snooze } from './async'
import { EnvConfig } from './EnvConfig'
import { inTurn } from './inTurn'
import { documents } from '../../platform/documents'

const current = 'logs1.txt'
const previous = 'logs2.txt'
const oldest = 'logs3.txt'

const pause = 100
const linesBeforeSizeTest = 100
const maxBytes = 1_000_000
const maxWaiting = 100_000

// The app's own reports each failure to the console.
const plainFetch = globalThis.fetch

let lines = 0
let waiting: string[] = []
let written: Promise<void> | undefined // settles with the lines that wait

/** Writes one line to the log files, then to the platform's console. It stands in for console.log and its like. */
export async function log(...parts: unknown[]): Promise<void> {
  const now = new Date()
  const message = `${now.toISOString()} | ${parts.map((part) => (part == null ? '' : toText(part))).join(' ')}`
  await addLine(`${clockTime(now)}: ${message}`).catch((error) => globalThis.clog(error))
  globalThis.clog(message)
}

/** All that the log files hold, oldest first. Nothing when they can't be read. */
export async function readLogs(): Promise<string | undefined> {
  try {
    let text = ''
    for (const name of [oldest, previous, current]) if (await documents.exists(name)) text += await documents.read(name)
    return text
  } catch (error) {
    globalThis.clog(messageOf(error))
  }
}

/** Sends one console call to the developer's log server, past everything that would write to the console again. */
export function logToServer(parts: unknown[]): void {
  const { host, port } = EnvConfig.LOG_SERVER ?? {}
  const headers = { Accept: 'application/json', 'Content-Type': 'application/json' }
  const body = JSON.stringify({ data: parts.map((part) => ` ${toText(part)}`).join('') })
  plainFetch(`${host}:${port}/log`, { method: 'POST', headers, body }).catch(() => globalThis.clog('Failed logToServer'))
}

function toText(part: unknown): string {
  if (typeof part !== 'object' || part === null) return String(part)
  try {
    return JSON.stringify(part)
  } catch {
    return String(part)
  }
}

const clockTime = (time: Date) =>
  [time.getHours(), time.getMinutes(), time.getSeconds()].map((part) => `${String(part).padStart(2, '0')}:`).join('') +
  String(time.getMilliseconds()).padStart(3, '0')

const messageOf = (error: unknown) => (error as Error | undefined)?.message ?? error

/** Lines of one moment share a write, since hundreds of wallets that wake would keep the device's store busy otherwise. */
async function addLine(line: string): Promise<void> {
  if (waiting.length >= maxWaiting) throw new Error('Too many log lines are waiting')
  waiting.push(line)
  await (written ??= inTurn(documents, writeWaiting))
}

/** Never fails, so the next lines get their turn. */
async function writeWaiting(): Promise<void> {
  await snooze(pause)
  const added = waiting
  const text = added.join('\n')
  waiting = []
  written = undefined
  try {
    if (!(await documents.exists(current))) return await documents.write(current, text)
    lines += added.length
    if (lines > linesBeforeSizeTest && (await documents.getSize(current)) > maxBytes) await rotate()
    await documents.append(current, `\n${text}`)
  } catch (error) {
    globalThis.clog(messageOf(error))
  }
}

async function rotate(): Promise<void> {
  try {
    if (await documents.exists(oldest)) await documents.remove(oldest)
    if (await documents.exists(previous)) await documents.move(previous, oldest)
    await documents.move(current, previous)
    await documents.write(current, '')
  } catch (error) {
    globalThis.clog(error)
  }
  lines = 0
}
