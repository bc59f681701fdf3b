import { EnvConfig } from './EnvConfig'
import { inTurn } from './inTurn'
import { documents } from '../../platform/documents'

const current = 'logs1.txt'
const previous = 'logs2.txt'
const oldest = 'logs3.txt'

const writesBeforeSizeTest = 100
const maxBytes = 1_000_000
const maxWaiting = 100_000

// The app's own reports each failure to the console.
const plainFetch = globalThis.fetch

let writes = 0
let waiting = 0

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

async function addLine(line: string): Promise<void> {
  if (waiting >= maxWaiting) throw new Error('Too many log lines are waiting')
  waiting++
  await inTurn(documents, () => writeLine(line))
  waiting--
}

/** Never fails, so the next line gets its turn. */
async function writeLine(line: string): Promise<void> {
  try {
    if (!(await documents.exists(current))) return await documents.write(current, line)
    if (++writes > writesBeforeSizeTest && (await documents.getSize(current)) > maxBytes) await rotate()
    await documents.append(current, `\n${line}`)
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
  writes = 0
}
