import { useEffect, useState } from 'react'

import { selectWalletForExchange } from '../../actions/exchange/selectWalletForExchange'
import { zeroString } from '../../helpers/amounts'
import type { CryptoExchangeState } from '../../state/cryptoExchange'
import { useDispatch, useSelector } from '../../state/hooks'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'

export type Direction = 'from' | 'to'

interface TypedAmount {
  /** What it counts. */
  subject: string
  nativeAmount: string
  /** What the field started with. */
  quoted: string
}

const readSides = (exchange: CryptoExchangeState) => ({
  from: { walletId: exchange.fromWalletId, code: exchange.fromCurrencyCode, info: exchange.fromWalletPrimaryInfo, quoted: exchange.fromNativeAmount },
  to: { walletId: exchange.toWalletId, code: exchange.toCurrencyCode, info: exchange.toWalletPrimaryInfo, quoted: exchange.toNativeAmount },
})
type Side = ReturnType<typeof readSides>['from']

/** While the form is open, the user may have a currency shown in another unit, or edit a token's decimal places. Then its side is chosen anew. */
function useFreshUnits(direction: Direction, { code, info, walletId }: Side) {
  const dispatch = useDispatch()
  const isStale = useSelector((state) => {
    const { [walletId ?? '']: wallet } = state.core.account.currencyWallets
    if (wallet == null || code == null) return false
    const { pluginId } = wallet.currencyInfo
    const hasChanged = (now: { multiplier: string }, chosen: { multiplier: string }) => now.multiplier !== chosen.multiplier
    return (
      hasChanged(getDisplayDenomination(state, pluginId, code), info.displayDenomination) ||
      hasChanged(getExchangeDenomination(state, pluginId, code), info.exchangeDenomination)
    )
  })
  useEffect(() => {
    if (isStale) dispatch(selectWalletForExchange(walletId!, code!, direction))
  }, [code, direction, dispatch, isStale, walletId])
}

/**
 * The two sides of the exchange form with their amounts. A typed one counts wherever its own side has the wallet, the currency and the number
 * of decimal places that it was typed for, and a Max counts as typed. What was never typed is the quote's.
 */
export function useExchangeSides(exchange: CryptoExchangeState, focus: Direction) {
  const sides = readSides(exchange)
  useFreshUnits('from', sides.from)
  useFreshUnits('to', sides.to)
  const [typed, setTyped] = useState<{ [side in Direction]?: TypedAmount }>({})
  const describe = ({ code, info, walletId }: Side) => `${walletId} ${code} ${info.exchangeDenomination.multiplier}`
  const findTyped = (side: Direction) => (typed[side]?.subject === describe(sides[side]) ? typed[side] : undefined)
  function type(side: Direction, nativeAmount: string) {
    const { quoted } = findTyped(side) ?? sides[side]
    setTyped({ ...typed, [side]: { subject: describe(sides[side]), nativeAmount, quoted } })
  }

  const [seen, setSeen] = useState(exchange)
  if (seen !== exchange) {
    setSeen(exchange)
    const other = focus === 'from' ? 'to' : 'from'
    const { quoted } = sides[other]
    if (exchange.forceUpdateGuiCounter !== seen.forceUpdateGuiCounter) type('from', exchange.fromNativeAmount)
    else if (!zeroString(quoted) && quoted !== readSides(seen)[other].quoted) setTyped({ [focus]: typed[focus] }) // a new quote
  }

  const complete = (side: Direction) => {
    const { info, quoted, walletId } = sides[side]
    const { nativeAmount, quoted: start } = findTyped(side) ?? { nativeAmount: quoted, quoted }
    // what comes from elsewhere wants a new field, which starts with the amount; what is being typed stays as it is
    const fieldKey = [side, describe(sides[side]), info.displayDenomination.multiplier, start, exchange.forceUpdateGuiCounter].join(' ')
    return { walletId, info, amount: nativeAmount, fieldKey }
  }
  return { sides: { from: complete('from'), to: complete('to') }, type, forget: () => setTyped({}) }
}
