import { add, div, gt, gte, log10, toFixed } from './arithmetic'

export const DECIMAL_PRECISION = 18
export const DEFAULT_TRUNCATE_PRECISION = 6

/** From native units to the unit with this multiplier. */
export const convertNativeToDenomination =
  (multiplier: string) =>
  (nativeAmount: string): string =>
    div(nativeAmount, multiplier, DECIMAL_PRECISION)
export const convertNativeToDisplay = convertNativeToDenomination
export const convertNativeToExchange = convertNativeToDenomination

/** Cuts at the point, without rounding. The namesake in numberFormat cuts at the device's decimal separator. */
export function truncateDecimals(amount: string, places = DEFAULT_TRUNCATE_PRECISION, allowBlank = false): string {
  if (amount === '') return allowBlank ? '' : '0'
  const [whole, fraction] = amount.split('.')
  if (fraction == null) return amount
  return places > 0 ? `${whole}.${fraction.slice(0, places)}` : whole
}

/** Amounts below 1 lose what lies behind these places, and idle zeros. */
export const decimalOrZero = (amount: string, places: number): string => (gte(amount, '1') ? amount : toFixed(amount, 0, places))

/** Nothing, or nothing but zeros. */
export const zeroString = (value: unknown): boolean => typeof value !== 'string' || /^-?0*\.?0*$/.test(value)

export const zerosAfterDecimal = (amount: string): number => /\.(0*)/.exec(amount)?.[1].length ?? 0

/** One more in the last place behind the point. */
export function roundUpToLeastSignificant(amount: string): string {
  const places = amount.split('.')[1]?.length ?? 0
  return places === 0 ? amount : add(amount, `1e-${places}`)
}

/** A fee in short, never less than it is, and a blank for the unit to follow. */
export function roundedFee(nativeFee: string, places: number, multiplier: string): string {
  if (nativeFee === '') return ''
  const amount = convertNativeToDenomination(multiplier)(nativeFee)
  const short = truncateDecimals(amount, zerosAfterDecimal(amount) + places)
  return `${gt(amount, short) ? roundUpToLeastSignificant(short) : short} `
}

/** How many places of a crypto amount are worth less than the last place of its value in fiat. Multipliers are powers of ten. */
export function precisionAdjust(options: {
  primaryExchangeMultiplier: string
  secondaryExchangeMultiplier: string
  exchangeSecondaryToPrimaryRatio: string | number
}): number {
  // the size of the rate is all that counts; a little more keeps 1000 from counting as 999.99…
  const rateSize = Math.floor(Math.log10(Number(options.exchangeSecondaryToPrimaryRatio)) + 1e-9)
  return Math.max(0, log10(options.primaryExchangeMultiplier) - log10(options.secondaryExchangeMultiplier) - rateSize - 2)
}

export const maxPrimaryCurrencyConversionDecimals = (available: number, adjustment: number): number => Math.max(0, available - adjustment)

/** "100000000" has "8". */
export const denominationToDecimalPlaces = (multiplier: string): string => String(multiplier.split('0').length - 1)
export const decimalPlacesToDenomination = (places: string): string => '1' + '0'.repeat(parseInt(places))

/** A number with a point, or nothing yet. */
export const isValidInput = (text: string): boolean => text === '.' || /^\s*([+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?)?\s*$/i.test(text)
export const isNotEmptyNumber = (value?: string | null): boolean => value != null && value !== '' && isValidInput(value)
