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
