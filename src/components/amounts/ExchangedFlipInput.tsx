import type { Ref } from 'react'
import type { TextInputProps } from 'react-native'

import { FlipInput } from './FlipInput'
import type { FlipInputFieldInfo, FlipInputHandle } from './FlipInput'
import { DECIMAL_PRECISION, maxPrimaryCurrencyConversionDecimals, precisionAdjust, zeroString } from '../../helpers/amounts'
import { div, log10, mul } from '../../helpers/arithmetic'
import type { GuiCurrencyInfo } from '../../state/types/wallets'

export interface ExchangedAmount {
  exchangeAmount: string
  nativeAmount: string
}

interface Props extends Pick<TextInputProps, 'inputAccessoryViewID' | 'returnKeyType'> {
  ref?: Ref<FlipInputHandle>
  /** The crypto side and the fiat side. */
  primaryCurrencyInfo: GuiCurrencyInfo
  secondaryCurrencyInfo: GuiCurrencyInfo
  /** Fiat for one whole coin; "0" without a rate. */
  exchangeSecondaryToPrimaryRatio: string
  /** The amount in whole coins that the field starts with, and takes over when it or the counter changes. */
  overridePrimaryExchangeAmount: string
  forceUpdateGuiCounter: number
  onExchangeAmountChanged: (amount: ExchangedAmount) => void
  onError?: (message?: string) => void
  onNext?: () => void
  onFocus?: () => void
  onBlur?: () => void
  isEditable?: boolean
  isFiatOnTop?: boolean
  isFocus?: boolean
  headerText: string
  headerLogo?: string
  headerCallback?: () => void
}

/** How many exchange units one display unit lacks: 1000 for bitcoin shown in mBTC. */
const factorOf = ({ displayDenomination, exchangeDenomination }: GuiCurrencyInfo) =>
  div(exchangeDenomination.multiplier, displayDenomination.multiplier, DECIMAL_PRECISION)

function describeSide({ displayCurrencyCode, displayDenomination }: GuiCurrencyInfo, lostDecimals: number): FlipInputFieldInfo {
  const maxEntryDecimals = log10(displayDenomination.multiplier)
  return {
    currencyName: displayDenomination.name,
    currencyCode: displayCurrencyCode,
    maxEntryDecimals,
    maxConversionDecimals: maxPrimaryCurrencyConversionDecimals(maxEntryDecimals, lostDecimals),
  }
}

/** The amount field for wallets and rates, which count in whole coins and native units. */
export function ExchangedFlipInput(props: Props) {
  const { exchangeSecondaryToPrimaryRatio: ratio, isFiatOnTop = false, onExchangeAmountChanged, overridePrimaryExchangeAmount, ...rest } = props
  const { primaryCurrencyInfo: primary, secondaryCurrencyInfo: secondary, ...fieldProps } = rest
  const primaryFactor = factorOf(primary)
  const displayRatio = mul(div(ratio, primaryFactor, DECIMAL_PRECISION), factorOf(secondary))
  const lostDecimals = precisionAdjust({
    primaryExchangeMultiplier: primary.exchangeDenomination.multiplier,
    secondaryExchangeMultiplier: secondary.exchangeDenomination.multiplier,
    exchangeSecondaryToPrimaryRatio: ratio,
  })

  function handleAmountChanged(decimalAmount: string): void {
    const exchangeAmount = div(decimalAmount, primaryFactor, DECIMAL_PRECISION)
    onExchangeAmountChanged({ exchangeAmount, nativeAmount: mul(decimalAmount, primary.displayDenomination.multiplier) })
  }
  return (
    <FlipInput
      {...fieldProps}
      isFiatOnTop={isFiatOnTop && !zeroString(displayRatio)}
      overridePrimaryDecimalAmount={overridePrimaryExchangeAmount === '' ? '' : mul(overridePrimaryExchangeAmount, primaryFactor)}
      primaryInfo={describeSide(primary, lostDecimals)}
      ratio={displayRatio}
      secondaryInfo={describeSide(secondary, 0)}
      onAmountChanged={handleAmountChanged}
    />
  )
}
