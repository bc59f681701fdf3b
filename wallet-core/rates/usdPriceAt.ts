import { coinPrices, fiatPerDollar } from './usdPrices'

const day = 24 * 60 * 60 * 1000
export const rateStep = 60 * 1000 // prices stand still for a minute

/** A slow swing around 1. The same moment gives the same value on every device. */
function swing(code: string, time: number, size: number) {
  const phase = [...code].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 1000, 7) / 159
  const turns = (Math.floor(time / rateStep) * rateStep * 2 * Math.PI) / day
  return 1 + size * (0.7 * Math.sin(turns / 2.9 + phase) + 0.3 * Math.sin(turns / 11.3 + 2 * phase))
}

/** US dollars for one unit of a coin ("BTC") or of money ("iso:EUR") at a time in milliseconds. 0 when nobody trades it. */
export function usdPriceAt(code: string, time: number): number {
  if (code === 'iso:USD') return 1
  if (code.startsWith('iso:')) {
    const perDollar = fiatPerDollar[code.slice('iso:'.length)]
    return perDollar == null ? 0 : swing(code, time, 0.003) / perDollar
  }
  const price = coinPrices[code] ?? 0
  return price * swing(code, time, price === 1 ? 0.001 : 0.04)
}
