import { usdPriceAt } from '../rates/usdPriceAt'

/** What providers can trade: they know a token by its contract, since anybody can give a token any code. */
export interface SwapSide {
  priceCode: string // '' when nobody trades it
  digits: number
}

interface Fraction {
  top: bigint
  bottom: bigint
}

function toFraction(value: number): Fraction {
  const [digits, exponent] = value.toExponential(14).split('e')
  const shift = Number(exponent) - 14
  const top = BigInt(digits.replace('.', ''))
  return shift < 0 ? { top, bottom: 10n ** BigInt(-shift) } : { top: top * 10n ** BigInt(shift), bottom: 1n }
}

const priceOf = ({ priceCode, digits }: SwapSide, time: number): Fraction => {
  const { top, bottom } = toFraction(usdPriceAt(priceCode, time))
  return { top, bottom: bottom * 10n ** BigInt(digits) }
}

/** Native units of one side for those of the other; `up` rounds in favour of whoever gets them. */
export function exchange(amount: bigint, from: SwapSide, to: SwapSide, time: number, up = false): bigint {
  const [given, wanted] = [priceOf(from, time), priceOf(to, time)]
  const top = amount * given.top * wanted.bottom
  const bottom = given.bottom * wanted.top
  return (top + (up ? bottom - 1n : 0n)) / bottom
}

export const isTraded = ({ priceCode }: SwapSide, time: number) => usdPriceAt(priceCode, time) > 0

/** Dollars as native units. */
export const fromDollars = (dollars: number, side: SwapSide, time: number, up = false) =>
  exchange(BigInt(dollars) * 100n, { priceCode: 'iso:USD', digits: 2 }, side, time, up)
