/*
 * Checks the log functions, the level filter and the console format by collecting what reaches
 * `onLog` or a mocked console. The helper `lines` turns events into short texts without their
 * time, which keeps the expected values fixed.
 */
import { defaultOnLog, filterLogs, makeLog } from './logs'
import type { ZelkLogEvent } from './types/root'

const lines = (write: (onLog: (event: ZelkLogEvent) => void) => void) => {
  const found: string[] = []
  write(({ message, source, type }) => found.push(`${source} ${type}: ${message}`))
  return found
}

test.each([
  ['info', 'info', ['info', 'warn', 'error']],
  ['info', 'warn', ['warn', 'error']],
  ['info', 'error', ['error']],
  ['info', 'anything', ['error']],
  ['info', 'silent', []],
  ['silent', undefined, []],
  ['warn', undefined, ['warn', 'error']],
])('default %s, source %s', (defaultLogLevel, level, passed) => {
  const settings = { defaultLogLevel, sources: {} as Record<string, string> }
  const found = lines((onLog) => {
    const backend = filterLogs({ onLog }, () => settings)
    // Changed after the filter was built, so these cases pass only if the filter asks for the
    // settings again at each event.
    if (level != null) settings.sources = { core: level }
    // 'odd' is no known type: it ranks below 'info' and is dropped even at the lowest level.
    for (const type of ['info', 'warn', 'error', 'odd']) backend.onLog({ message: 'x', source: 'core', time: new Date(), type: type as 'info' })
  })
  expect(found).toEqual(passed.map((type) => `core ${type}: x`))
})

test('a log function writes texts and records; crash reports become lines when nobody takes them', () => {
  const found = lines((onLog) => {
    const log = makeLog({ onLog }, 'core')
    log('two', 'texts')
    log.warn({ a: 1 })
    log.breadcrumb('step', { b: 2 })
    log.crash(new Error('broken'), {})
  })
  // Without a crash reporter the breadcrumb arrives as a warning and the crash as an error, with
  // the metadata as indented JSON.
  expect(found).toEqual(['core info: two texts', 'core warn: {\n  "a": 1\n}', 'core warn: step {\n  "b": 2\n}', 'core error: Error: broken {}'])

  const crashReporter = { logBreadcrumb: jest.fn(), logCrash: jest.fn() }
  const error = new Error('broken')
  makeLog({ crashReporter, onLog: jest.fn() }, 'core').crash(error, { c: 3 })
  expect(crashReporter.logCrash).toHaveBeenCalledWith({ error, metadata: { c: 3 }, source: 'core', time: expect.any(Date) })
})

test('a line on the console carries the time in UTC', () => {
  const info = jest.spyOn(console, 'info').mockReturnValue()
  defaultOnLog({ message: 'hello', source: 'zelk-core', time: new Date('2021-12-31T23:59:58.999Z'), type: 'info' })
  // The year and the milliseconds are cut off, not rounded: 58.999 seconds stay 58.
  expect(info).toHaveBeenCalledWith('12-31 23:59:58 zelk-core: hello')
})
