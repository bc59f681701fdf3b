/*
 * Shows a length of time as a whole number of one unit and turns it back into seconds. Rounding is
 * not undone: 5400 seconds become 2 hours, which return as 7200.
 */
import { strings } from '../locales/strings'

export type TimeUnit = 'seconds' | 'minutes' | 'hours' | 'days'

export interface DisplayTime {
  value: number
  measurement: TimeUnit
}

export const unitNames: { [unit in TimeUnit]: string } = {
  seconds: strings.settings_seconds,
  minutes: strings.settings_minutes,
  hours: strings.settings_hours,
  days: strings.settings_days,
}

const lengths: { [unit in TimeUnit]: number } = { seconds: 1, minutes: 60, hours: 3600, days: 86400 }
/**
 * Largest first, because the search takes the first unit that fits. Seconds are the fallback, also
 * for 0.
 */
const units: TimeUnit[] = ['days', 'hours', 'minutes']

/** In the largest unit of which there is one at least, rounded. */
export function secondsToDisplay(seconds: number): DisplayTime {
  // The unit is chosen before rounding, so 3599 seconds show as 60 minutes, not as 1 hour.
  const measurement = units.find((unit) => seconds >= lengths[unit]) ?? 'seconds'
  return { value: Math.round(seconds / lengths[measurement]), measurement }
}

export const displayToSeconds = ({ value, measurement }: DisplayTime): number => value * lengths[measurement]
