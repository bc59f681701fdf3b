export const MILLISECONDS_PER_DAY = 86400000
const daysAhead = 30 * 24 * 60 * 60
const firstBlock = 1230940800 // no coin has anything older, in Unix seconds

/** With fractions; negative when the second is the earlier. Both in milliseconds. */
export const daysBetween = (earlier: number, later: number): number => (later - earlier) / MILLISECONDS_PER_DAY

export const isTooFarAhead = (timestamp: number, now: number): boolean => timestamp > now + daysAhead
export const isTooFarBehind = (timestamp: number): boolean => timestamp < firstBlock

/** Unix seconds of a date that may have come in milliseconds, or in thousands of seconds. */
export function autoCorrectDate(timestamp: number, now = Date.now() / 1000): number {
  if (isTooFarAhead(timestamp, now)) return timestamp / 1000
  return isTooFarBehind(timestamp) ? timestamp * 1000 : timestamp
}

/** The hour for which the rates of a day ago are asked and kept. */
export function getYesterdayDateRoundDownHour(): string {
  const date = new Date()
  date.setMinutes(0, 0, 0)
  date.setDate(date.getDate() - 1)
  return date.toISOString()
}

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']

// always in US English
export const toLocaleDate = (date: Date): string => `${months[date.getMonth()]} ${date.getDate()}, ${date.getFullYear()}`
export const toLocaleTime = (date: Date): string => {
  const minutes = String(date.getMinutes()).padStart(2, '0')
  return `${date.getHours() % 12 || 12}:${minutes} ${date.getHours() < 12 ? 'AM' : 'PM'}`
}
export const toLocaleDateTime = (date: Date): string => `${toLocaleDate(date)} ${toLocaleTime(date)}`

/** The texts that a transaction shows. */
export function unixToLocaleDateTime(seconds: number): { date: string; time: string; dateTime: string } {
  const moment = new Date(seconds * 1000)
  const [date, time] = [toLocaleDate(moment), toLocaleTime(moment)]
  return { date, time, dateTime: `${date} ${time}` }
}
