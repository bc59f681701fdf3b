import { toFixed } from './arithmetic'
import { deviceLocale } from '../../platform/deviceLocale'
import { readTypedNumber } from '../../ui-kit/readTypedNumber'

export interface IntlLocale {
  localeIdentifier: string
  decimalSeparator: string
  groupingSeparator: string
}

const defaultLocale: IntlLocale = { localeIdentifier: 'en_US', decimalSeparator: '.', groupingSeparator: ',' }
let current = defaultLocale

export const getIntlLocale = (): IntlLocale => current

export function setIntlLocale(locale?: IntlLocale): void {
  if (locale == null) throw new Error('Please select locale for internationalization')
  const complete = locale.decimalSeparator !== '' && locale.groupingSeparator !== '' && locale.localeIdentifier !== ''
  if (!complete) console.warn('Cannot recognize user locale preferences. Default will be used.')
  current = complete ? locale : defaultLocale
}

setIntlLocale({
  localeIdentifier: deviceLocale.languageTags[0] ?? defaultLocale.localeIdentifier,
  decimalSeparator: deviceLocale.decimalSeparator,
  groupingSeparator: deviceLocale.groupingSeparator,
})

interface Options {
  toFixed?: number // fraction digits
  noGrouping?: boolean
}

/** The device's way to write a number: surplus digits are cut. */
export function formatNumber(value: string | number, options: Options = {}): string {
  // a number may come as "1e-7"
  const text = options.toFixed != null || typeof value === 'number' ? toFixed(String(value), options.toFixed, options.toFixed ?? 100) : value
  const [whole, fraction = ''] = text.split('.')
  const grouped = options.noGrouping || whole.length < 4 ? whole : whole.replace(/\B(?=(\d{3})+$)/g, () => current.groupingSeparator)
  return fraction === '' ? grouped : grouped + current.decimalSeparator + fraction
}

/** Keeps what is being typed: the point at the end and the zeros behind it. */
export function formatNumberInput(text: string, options?: Options): string {
  if (/[.,]$/.test(text)) return formatNumber(text.slice(0, -1)) + current.decimalSeparator
  const places = text.includes('.') ? text.length - text.indexOf('.') - 1 : undefined
  return formatNumber(text, { toFixed: places, ...options })
}

/** What `formatNumber` writes, as a number with a point and without groups again. */
export function formatToNativeNumber(text: string): string {
  const { decimalSeparator, groupingSeparator } = current
  return text.replace(/[.,]$/, decimalSeparator).replaceAll(groupingSeparator, '').replace(decimalSeparator, '.')
}

/** Whether that is a number, or the beginning of one. The namesake in amounts wants a point. */
export const isValidInput = (text: string): boolean => text === current.decimalSeparator || !isNaN(Number(formatToNativeNumber(text)))

/** A number in the making as its field shows it, where `readTypedNumber` has made a point of every separator. */
export const showTypedNumber = (text: string): string => text.replace('.', current.decimalSeparator)

const isPlain = (text: string): boolean => /^(\d+\.?|\d*\.\d+)$/.test(text)

// with its groups of thousands; a point that ends an abbreviation, as in "Fr. 50", isn't its own
const number = /(?:\B\.)?\d+(?:[\s'’٬]\d{3}(?!\d))*(?:\.\d+)*/g

/** Nothing where a pasted text may say two amounts: "1,234" is more than a thousand, if the device writes it so, and "1.5e-7" isn't 1.57. */
export function readPastedNumber(text: string): string | undefined {
  const [found, another] = readTypedNumber(text).matchAll(number)
  if (found == null || another != null) return undefined
  const written = text.slice(found.index, found.index + found[0].length)
  const amount = found[0].replace(/[^\d.]/g, '')
  if (isPlain(amount)) {
    const isGrouped = /^[1-9]\d{0,2}\.\d{3}$/.test(amount) && /[.,٫]/.exec(written)?.[0] === current.groupingSeparator
    return isGrouped ? undefined : amount
  }
  // groups and a fraction, such as a balance that the app shows
  const native = formatToNativeNumber(written)
  return isPlain(native) && formatNumber(native) === written ? native : undefined
}

/** Without leading zeros. */
export function prettifyNumber(text: string): string {
  const rest = text.replace(/^0+/, '')
  return rest === '' || rest.startsWith('.') ? `0${rest}` : rest
}

function cutAfter(separator: string, text: string, places: number, allowBlank: boolean): string {
  if (text === '') return allowBlank ? '' : '0'
  const [whole, fraction] = text.split(separator)
  return fraction == null ? text : whole + separator + fraction.slice(0, places)
}

/** Cuts at the point, for amounts in the making: the point stays, also without a digit behind it. */
export const truncateDecimalsPeriod = (text: string, places: number, allowBlank = false) => cutAfter('.', text, places, allowBlank)
/** Cuts at the device's decimal separator. The namesake in amounts cuts at the point. */
export const truncateDecimals = (text: string, places: number, allowBlank = false) => cutAfter(current.decimalSeparator, text, places, allowBlank)
