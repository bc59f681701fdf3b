import type { Documents } from '../../platform/documents.types'

const files = new Map<string, string>()
const mockDocuments: Documents = {
  path: '',
  exists: async (name) => files.has(name),
  getSize: async (name) => files.get(name)?.length ?? 0,
  read: async (name) => files.get(name) ?? '',
  write: async (name, text) => void files.set(name, text),
  append: async (name, text) => void files.set(name, files.get(name) + text),
  move: async (from, to) => void (files.set(to, files.get(from) ?? '') && files.delete(from)),
  remove: async (name) => void files.delete(name),
}
jest.mock('../../platform/documents', () => ({ documents: mockDocuments }))

// Each test gets a logger that has written nothing yet.
async function makeLogger() {
  jest.resetModules()
  const { log, logToServer, readLogs } = await import('./logger')
  const write = async (...lines: unknown[][]) => {
    const written = Promise.all(lines.map((parts) => log(...parts)))
    await jest.advanceTimersByTimeAsync(100)
    await written
  }
  return { logToServer, readLogs, write }
}
const start = new Date(2021, 5, 1, 12, 5, 9, 123) // on the user's own clock
const circle: { me?: object } = {}
circle.me = circle

beforeEach(() => {
  files.clear()
  globalThis.clog = jest.fn()
  jest.useFakeTimers({ now: start })
})
afterEach(() => {
  jest.restoreAllMocks()
  jest.useRealTimers()
})

test.each([
  [['ZelkContext opened'], 'ZelkContext opened'],
  [[null, 'x', undefined, 7, false], ' x  7 false'],
  [[{ a: [1] }, new Error('only a message')], '{"a":[1]} {}'],
  [[circle, { big: 1n }], '[object Object] [object Object]'],
])('the line of %p', async (parts, text) => {
  const { readLogs, write } = await makeLogger()
  await write(parts)
  const line = `${start.toISOString()} | ${text}`
  expect(await readLogs()).toBe(`12:05:09:123: ${line}`)
  expect(globalThis.clog).toHaveBeenCalledWith(line)
})

test('a full file rotates at the 101st line, and lines keep their order', async () => {
  files.set('logs1.txt', 'x'.repeat(1_000_001)).set('logs2.txt', 'older').set('logs3.txt', 'dropped')
  const { readLogs, write } = await makeLogger()
  const numbers = Array.from({ length: 101 }, (_, at) => `line ${at + 1}.`)
  await write(...numbers.slice(0, 100).map((text) => [text]))
  expect(files.get('logs2.txt')).toBe('older')
  await write([numbers[100]])
  expect(files.get('logs3.txt')).toBe('older')
  expect(files.get('logs2.txt')).toMatch(/^x+\n.*line 1\.\n[^]*line 100\.$/)
  expect(files.get('logs1.txt')).toMatch(/^\n.*line 101\.$/)
  expect((await readLogs())?.match(/line \d+\./g)).toEqual(numbers)
})

test('a failed write loses its lines alone', async () => {
  const { readLogs, write } = await makeLogger()
  await write(['first'])
  jest.spyOn(mockDocuments, 'append').mockRejectedValueOnce(new Error('disk full'))
  await write(['lost'])
  await write(['kept'])
  expect(globalThis.clog).toHaveBeenCalledWith('disk full')
  expect(await readLogs()).toMatch(/first\n.*kept$/)
})

test('the log server gets the line past the fetch wrapper, and its failure goes to the plain console', async () => {
  const plain = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('unreachable'))
  const { logToServer } = await makeLogger()
  const { EnvConfig } = await import('./EnvConfig')
  EnvConfig.LOG_SERVER = { host: 'http://10.0.0.1', port: 8008 }
  const wrapped = (globalThis.fetch = jest.fn())
  logToServer(['a', { b: 1 }])
  await jest.advanceTimersByTimeAsync(0)
  expect(plain).toHaveBeenCalledWith('http://10.0.0.1:8008/log', expect.objectContaining({ method: 'POST', body: '{"data":" a {\\"b\\":1}"}' }))
  expect(wrapped).not.toHaveBeenCalled()
  expect(globalThis.clog).toHaveBeenCalledWith('Failed logToServer')
})
