import { strings } from '../locales/strings'

export const capitalize = (text = ''): string => text.slice(0, 1).toUpperCase() + text.slice(1)

// Unicode's controls of writing direction: they turn round what follows
const turns = /[\u202a-\u202e\u2066-\u2069]/g

// tabs and line ends apart
const controls = /[\0-\x08\x0b\x0c\x0e-\x1f\x7f-\x9f]/

// invisible, too: the marks of right-to-left scripts, which would show "1 : 1000" in their order
const marks = /[\u061c\u200f]/
const otherWay = /[\u0590-\u061b\u061d-\u08ff]/

/** Whether a text reads as it is written. */
export const isPlain = (text: string): boolean => !controls.test(text) && text.search(turns) === -1 && (!marks.test(text) || otherWay.test(text))

/** Whatever a stranger makes longer would hold the app up, or end it, while it shows. */
export const longestText = 10_000

/** A stranger's name or note, within the app's own words: with more text or lines of its own it could rewrite them. */
export const cutToLine = (text: string, longest = 50): string =>
  [...text.slice(0, longestText).replace(turns, '').replace(/\s+/g, ' ').trim()].slice(0, longest).join('')

/** Cuts the end off a text, or its middle out. */
export function truncateString(value: unknown, limit: number, keepBothEnds = false): string {
  const text = String(value)
  if (text.length < limit) return text
  const delimiter = strings.util_truncate_delimeter
  if (!keepBothEnds) return text.slice(0, limit) + delimiter
  const half = Math.round(limit / 2)
  return text.slice(0, half) + delimiter + text.slice(-half)
}

/** "Expense:Food:Lunch" is "Food:Lunch" among the expenses. */
export function splitTransactionCategory(text: string): { category: string; subCategory: string } {
  const [category, ...rest] = text.split(':')
  return { category, subCategory: rest.join(':') }
}
