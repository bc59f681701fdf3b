import { asyncWaterfall, debounce, runWithTimeout, snooze } from './async'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const succeed = (value: string, after: number) => () => snooze(after).then(() => value)
const fail = (message: string, after: number) => () => snooze(after).then(() => Promise.reject(new Error(message)))

test.each([
  ['one attempt', [succeed('a', 9000)], 9000, 'a'],
  ['a slow first is overtaken', [succeed('a', 20000), succeed('b', 1000)], 6000, 'b'],
  ['a slow first still wins', [succeed('a', 6000), succeed('b', 9000)], 6000, 'a'],
  ['a failure starts the next at once', [fail('a', 100), succeed('b', 100)], 200, 'b'],
  ['the last failure ends it all', [succeed('a', 7000), fail('b', 1)], 5001, 'Error: b'],
  ['nothing to try', [], 0, undefined],
])('tries in turn: %s', async (_name, starters, time, expected) => {
  const settled = jest.fn()
  asyncWaterfall<string>(starters).then(settled, (error) => settled(String(error)))
  if (time > 0) await jest.advanceTimersByTimeAsync(time - 1)
  if (time > 0) expect(settled).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(1)
  expect(settled.mock.calls).toEqual([[expected]])
})

test('gives up after a time', async () => {
  const tooSlow = expect(runWithTimeout(snooze(101), 100)).rejects.toThrow('Timeout of 100ms exceeded')
  const inTime = expect(runWithTimeout(succeed('a', 99)(), 100)).resolves.toBe('a')
  await jest.advanceTimersByTimeAsync(100)
  await Promise.all([tooSlow, inTime])
})

test('calls once for a burst', () => {
  const atEnd = jest.fn()
  const atStart = jest.fn()
  const callbacks = [debounce(atEnd, 400), debounce(atStart, 400, true)]
  for (const number of [1, 2, 3]) {
    callbacks.forEach((callback) => callback(number))
    jest.advanceTimersByTime(100)
  }
  expect([atEnd.mock.calls, atStart.mock.calls]).toEqual([[], [[1]]])
  jest.advanceTimersByTime(300)
  expect([atEnd.mock.calls, atStart.mock.calls]).toEqual([[[3]], [[1]]])
})
