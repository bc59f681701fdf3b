// Exact arithmetic on decimal texts. Surplus digits are cut, and only `round` rounds; results carry no idle zeros.
interface Decimal {
  units: bigint
  places: number
}

// What is being typed ("", "-", "5.", ".") counts as a number too. Three digits of exponent are plenty, and can't fill the memory.
const decimalForm = /^([+-]?)(\d*)\.?(\d*)(?:e([+-]?\d{1,3}))?$/i
const hexForm = /^(-?)(0x[\da-f]+)$/i

const powers: bigint[] = []
const tenTo = (exponent: number): bigint => (powers[exponent] ??= BigInt('1' + '0'.repeat(exponent)))

function read(text: string): Decimal {
  const parts = decimalForm.exec(text)
  if (parts == null) return readHex(text)
  const [, sign, whole, fraction, exponent] = parts
  const size = BigInt(whole + fraction)
  const units = sign === '-' ? -size : size
  const places = fraction.length - Number(exponent ?? 0)
  return places < 0 ? { units: units * tenTo(-places), places: 0 } : { units, places }
}

function readHex(text: string): Decimal {
  const parts = hexForm.exec(text)
  if (parts != null) return { units: BigInt(parts[2]) * (parts[1] === '-' ? -1n : 1n), places: 0 }
  if (/^-?0x[\da-f]*\.[\da-f]*$/i.test(text)) throw new Error('Cannot operate on base16 float values')
  throw new Error(`Not a number: "${text}"`)
}

function write(units: bigint, places: number, minPlaces = 0): string {
  if (places === 0 && minPlaces === 0) return units.toString()
  const digits = (units < 0n ? -units : units).toString().padStart(places + 1, '0')
  const point = digits.length - places
  let end = digits.length
  while (end > point + minPlaces && digits[end - 1] === '0') end--
  const fraction = digits.slice(point, end).padEnd(minPlaces, '0')
  return (units < 0n ? '-' : '') + digits.slice(0, point) + (fraction === '' ? '' : '.' + fraction)
}

/** Both as whole numbers of the finer one's last place. */
function align(a: string, b: string): [bigint, bigint, number] {
  const x = read(a)
  const y = read(b)
  const places = Math.max(x.places, y.places)
  return [raise(x, places), raise(y, places), places]
}
const raise = ({ units, places }: Decimal, to: number): bigint => units * tenTo(to - places)

export function add(a: string, b: string): string {
  const [x, y, places] = align(a, b)
  return write(x + y, places)
}

export function sub(a: string, b: string): string {
  const [x, y, places] = align(a, b)
  return write(x - y, places)
}

export function mul(a: string, b: string): string {
  const x = read(a)
  const y = read(b)
  return write(x.units * y.units, x.places + y.places)
}

/** Of many amounts at once, which is faster than adding one by one. */
export function sum(amounts: string[]): string {
  const all = amounts.map(read)
  const places = all.reduce((most, amount) => Math.max(most, amount.places), 0)
  const total = all.reduce((units, amount) => units + raise(amount, places), 0n)
  return write(total, places)
}

/** Fails for a divisor of 0. */
export function div(a: string, b: string, places = 0): string {
  const [x, y] = align(a, b)
  return write((x * tenTo(places)) / y, places)
}

export const abs = (a: string): string => {
  const { units, places } = read(a)
  return write(units < 0n ? -units : units, places)
}

/** Negative, zero or positive, like the difference. */
export function compare(a: string, b: string): number {
  const [x, y] = align(a, b)
  return x < y ? -1 : x > y ? 1 : 0
}
export const gt = (a: string, b: string): boolean => compare(a, b) > 0
export const gte = (a: string, b: string): boolean => compare(a, b) >= 0
export const lt = (a: string, b: string): boolean => compare(a, b) < 0
export const lte = (a: string, b: string): boolean => compare(a, b) <= 0
export const eq = (a: string, b: string): boolean => compare(a, b) === 0

/** For powers of ten from 1 up, the multipliers of denominations. */
export function log10(power: string): number {
  const { units, places } = read(power)
  return units === 0n ? -Infinity : units.toString().length - 1 - places
}

/** Writes at least and at most so many places; zeros beyond the least are dropped. */
export function toFixed(a: string, minPlaces = 0, maxPlaces = minPlaces): string {
  const { units, places } = read(a)
  return places > maxPlaces ? write(units / tenTo(places - maxPlaces), maxPlaces, minPlaces) : write(units, places, minPlaces)
}

/** The nearest amount with so many places, which it always shows. For fiat: no crypto amount may look larger than it is. */
export function round(a: string, places: number): string {
  const { units, places: hadPlaces } = read(a)
  if (hadPlaces <= places) return write(units, hadPlaces, places)
  const step = tenTo(hadPlaces - places)
  return write((units + (units < 0n ? -step : step) / 2n) / step, places, places)
}
