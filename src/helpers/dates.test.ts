/*
 * Checks the texts for dates in several locales, the repair of timestamps in a wrong unit, and the
 * hour used for yesterday's rates. The locale is shared module state, so each test that depends on
 * it sets its own first.
 */
import { formatDate, formatTime, formatTimeDate } from './dateFormat'
import { autoCorrectDate, getYesterdayDateRoundDownHour, unixToLocaleDateTime } from './dates'
import { setIntlLocale } from './numberFormat'

/**
 * Month 3 is April. The date is built in local time and read in local time, so the expected texts
 * hold in any time zone.
 */
const lunch = new Date(2021, 3, 29, 13, 5)
const separators = { decimalSeparator: '.', groupingSeparator: ',' }

test.each([
  ['en_US', 'April 29th, 2021', '1:05 PM'],
  ['en-GB', '29 April 2021', '13:05'],
  ['de', '29. April 2021', '13:05'],
  ['zh-CN', '2021年4月29日', '下午 1:05'],
  ['de-DE', 'April 29th, 2021', '1:05 PM'], // only the very tag counts
])('writes dates for %s', (localeIdentifier, date, time) => {
  setIntlLocale({ ...separators, localeIdentifier })
  expect([formatDate(lunch), formatTime(lunch)]).toEqual([date, time])
})

test('writes time and short date together', () => {
  setIntlLocale({ ...separators, localeIdentifier: 'en-US' })
  expect(formatTimeDate(lunch, true)).toBe('1:05 PM, Apr 29, 2021')
  expect(unixToLocaleDateTime(lunch.getTime() / 1000)).toEqual({ date: 'Apr 29, 2021', time: '1:05 PM', dateTime: 'Apr 29, 2021 1:05 PM' })
  // Hours 0 and 12 both leave 0 after the modulo and must show as 12.
  expect([0, 12].map((hours) => unixToLocaleDateTime(new Date(2021, 0, 1, hours).getTime() / 1000).time)).toEqual(['12:00 AM', '12:00 PM'])
})

test.each([
  ['milliseconds', 1600000000000, 1600000000],
  ['thousands of seconds', 1000000, 1000000000],
  ['just within 30 days', 1700000000 + 2592000, 1700000000 + 2592000],
  ['the first day', 1230940800, 1230940800],
])('corrects a date in %s', (_name, timestamp, expected) => {
  // With this "now" the upper limit is 1702592000. Both limits themselves still count as plain
  // seconds.
  expect(autoCorrectDate(timestamp, 1700000000)).toBe(expected)
})

test('names the full hour of a day ago', () => {
  // One millisecond before ten o'clock must give nine, not ten, and the day before 1 March 2021 is
  // 28 February.
  jest.useFakeTimers({ now: new Date(2021, 2, 1, 9, 59, 59, 999) })
  expect(getYesterdayDateRoundDownHour()).toBe(new Date(2021, 1, 28, 9).toISOString())
  jest.useRealTimers()
})
