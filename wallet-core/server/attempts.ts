/** Wrong tries in a row. */
export interface Tries {
  wrong: number
  last: number // milliseconds
}

const free = { password: 5, pin: 3, recovery: 5 }
export type GuessableWay = keyof typeof free
const longest = 24 * 60 * 60

/** Seconds until the next try: 30, 60, 120 … once the free ones are used up. */
export function waitAfter(way: GuessableWay, { wrong, last }: Tries, now: number): number {
  const full = wrong < free[way] ? 0 : Math.min(longest, 30 * 2 ** (wrong - free[way]))
  return Math.ceil(Math.max(0, full - (now - last) / 1000))
}

/** The clock was ahead at the last wrong try. Counted from now, the wait is the usual one, and ends. */
export const isAhead = ({ last }: Tries, now: number) => last > now
