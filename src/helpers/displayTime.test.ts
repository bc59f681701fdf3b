/*
 * Checks that seconds become one rounded unit, and that the way back keeps the rounding: 90
 * seconds return as 120.
 */
import { displayToSeconds, secondsToDisplay } from './displayTime'

test.each([
  [0, 0, 'seconds', 0],
  [90, 2, 'minutes', 120],
  [3600, 1, 'hours', 3600],
  [5400, 2, 'hours', 7200],
  [30 * 3600, 1, 'days', 86400],
])('%d seconds show as %d %s', (seconds, value, measurement, shown) => {
  const time = secondsToDisplay(seconds)
  expect(time).toEqual({ value, measurement })
  expect(displayToSeconds(time)).toBe(shown)
})
