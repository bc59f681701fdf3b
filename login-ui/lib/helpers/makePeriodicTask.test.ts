/*
 * Drives a periodic task with fake timers and hand-ended runs to check its pauses, restarts and
 * error handling.
 */
import { makePeriodicTask } from './makePeriodicTask'

test('runs never overlap, and none follows a stop', async () => {
  jest.useFakeTimers()
  const ends: (() => void)[] = []
  const onError = jest.fn()
  const run = jest.fn(() => new Promise<void>((resolve) => ends.push(resolve)))
  const task = makePeriodicTask(run, 5000, { onError })
  task.start()
  task.start()
  expect(run).toHaveBeenCalledTimes(1)
  // Longer than the pause, yet no second run starts, because the pause begins when a run ends.
  await jest.advanceTimersByTimeAsync(9000)
  expect(run).toHaveBeenCalledTimes(1)

  // a restart during a run waits for its end
  task.stop()
  task.start()
  ends[0]()
  await jest.advanceTimersByTimeAsync(4999)
  expect(run).toHaveBeenCalledTimes(1)
  run.mockRejectedValueOnce(new Error('offline'))
  // The failing run starts at 5000 ms after the first one's end and the next at 10000, which makes
  // three. The failing one adds nothing to `ends`, so the third run's end is `ends[1]`.
  await jest.advanceTimersByTimeAsync(5001)
  expect(run).toHaveBeenCalledTimes(3)
  expect(onError).toHaveBeenCalledTimes(1)

  task.stop()
  ends[1]()
  await jest.advanceTimersByTimeAsync(9000)
  expect(run).toHaveBeenCalledTimes(3)
  jest.useRealTimers()
})
