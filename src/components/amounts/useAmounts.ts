import { useEffect, useEffectEvent, useRef, useState } from 'react'

import type { FlipInputFieldInfo } from './FlipInput'
import { DECIMAL_PRECISION, truncateDecimals, zeroString } from '../../helpers/amounts'
import { div, mul } from '../../helpers/arithmetic'

export type Side = 'primary' | 'secondary'

interface Entry {
  side: Side
  amount: string
}

interface Options {
  primaryInfo: FlipInputFieldInfo
  secondaryInfo: FlipInputFieldInfo
  /** Units of the secondary side for one of the primary side; zero without a rate. */
  ratio: string
  overridePrimaryDecimalAmount: string
  forceUpdateGuiCounter: number
  onAmountChanged: (primaryDecimalAmount: string) => void
}

function convert({ side, amount }: Entry, { primaryInfo, secondaryInfo, ratio }: Options): string {
  if (amount === '') return ''
  if (side === 'primary') return truncateDecimals(mul(amount, ratio), secondaryInfo.maxConversionDecimals)
  return zeroString(ratio) ? '0' : truncateDecimals(div(amount, ratio, DECIMAL_PRECISION), primaryInfo.maxConversionDecimals)
}

/** What was entered last, and what that makes on the other side. The caller always hears of the amount that the primary side shows. */
export function useAmounts(options: Options) {
  const { forceUpdateGuiCounter: counter, onAmountChanged, overridePrimaryDecimalAmount: override, primaryInfo } = options
  // one code can stand for several units: BNB has fewer native units on one chain than on the other
  const unit = `${primaryInfo.currencyCode} ${primaryInfo.maxEntryDecimals}`
  const start: Entry = { side: 'primary', amount: override === '' ? '' : truncateDecimals(override, primaryInfo.maxEntryDecimals) }
  const [entry, setEntry] = useState(start)
  const [told, setTold] = useState({ unit, counter, override })
  if (told.unit !== unit || told.counter !== counter || told.override !== override) {
    setTold({ unit, counter, override })
    setEntry(told.unit === unit ? start : { side: 'primary', amount: '0' })
  }

  const other = convert(entry, options)
  const amounts = entry.side === 'primary' ? { primary: entry.amount, secondary: other } : { primary: other, secondary: entry.amount }

  // an amount in fiat makes another one in crypto with every new rate, and so does another unit
  const { primary } = amounts
  const isFollowing = entry.side === 'secondary' && entry.amount !== ''
  const reported = useRef({ unit, primary })
  const report = useEffectEvent(() => onAmountChanged(primary))
  useEffect(() => {
    const last = reported.current
    if (last.unit === unit && (!isFollowing || last.primary === primary)) return
    reported.current = { unit, primary }
    report()
  }, [unit, isFollowing, primary])

  function enter(side: Side, amount: string): void {
    const next = { side, amount }
    const nextPrimary = side === 'primary' ? amount : convert(next, options)
    setEntry(next)
    reported.current = { unit, primary: nextPrimary }
    onAmountChanged(nextPrimary)
  }
  return { amounts, enter }
}
