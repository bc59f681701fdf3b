/*
 * Turns a network fee in native units into what a scene shows: an amount in the display unit, an
 * amount in the wallet's fiat currency and a style for high fees.
 * convertTransactionFeeToDisplayFee picks the fee and hands it to one converter for each currency.
 * Both first bring it into the exchange unit. Amounts pass between these steps as decimal strings.
 */
import { convertNativeToExchange, DECIMAL_PRECISION } from './amounts'
import { div, gt, mul } from './arithmetic'
import { FEE_ALERT_THRESHOLD, FEE_COLOR_THRESHOLD, USD_FIAT } from './constants'
import { getDenomFromIsoCode, roundFiat } from './fiat'
import { getWalletFiat } from './wallets'
import type { ZelkDenomination } from '../../core-shim/types/currencyInfo'
import type { ZelkTransaction } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { convertCurrencyFromExchangeRates } from '../state/selectors/rates'
import type { GuiExchangeRates } from '../state/types/wallets'

/** Names of theme colours. */
export const feeStyle = { danger: 'dangerText', warning: 'warningText' } as const
type FeeStyle = (typeof feeStyle)[keyof typeof feeStyle]

/**
 * Without a fee only the three amounts are set, each "0"; symbols and style are then missing.
 */
export interface DisplayFee {
  fiatSymbol?: string
  fiatAmount: string
  fiatStyle?: FeeStyle
  cryptoSymbol?: string
  cryptoAmount: string
  nativeCryptoAmount: string
}

/** The fee in the unit of its display. */
export const convertToCryptoFee = (nativeFee: string, displayMultiplier: string, exchangeMultiplier: string): string =>
  mul(convertNativeToExchange(exchangeMultiplier)(nativeFee), div(exchangeMultiplier, displayMultiplier, DECIMAL_PRECISION))

/** Dollars alone decide how loud a fee is shown. */
export function convertToFiatFee(nativeFee: string, exchangeMultiplier: string, currencyCode: string, exchangeRates: GuiExchangeRates, isoFiatCode: string) {
  // Rates hold for one exchange unit, not for a native one: 2000000000000000 wei must become 0.002
  // ETH before they apply.
  const fee = convertNativeToExchange(exchangeMultiplier)(nativeFee)
  const dollars = convertCurrencyFromExchangeRates(exchangeRates, currencyCode, USD_FIAT, fee)
  let style: FeeStyle | undefined
  // Both limits are exclusive. The dollars are compared unrounded, so a fee just above a limit
  // already changes the style.
  if (gt(dollars, String(FEE_COLOR_THRESHOLD))) style = gt(dollars, String(FEE_ALERT_THRESHOLD)) ? feeStyle.danger : feeStyle.warning
  // Only this amount, in the wallet's own currency, is rounded.
  return { amount: roundFiat(convertCurrencyFromExchangeRates(exchangeRates, currencyCode, isoFiatCode, fee)), style }
}

/** The network fee of a transaction, as the send scene shows it. */
export function convertTransactionFeeToDisplayFee(
  wallet: ZelkCurrencyWallet,
  exchangeRates: GuiExchangeRates,
  transaction: Pick<ZelkTransaction, 'networkFee' | 'parentNetworkFee'> | null | undefined,
  displayDenomination: ZelkDenomination,
  exchangeDenomination: ZelkDenomination,
): DisplayFee {
  // A token's fee is paid in the parent currency, so that one goes first. An empty string must
  // fall through to the other fee, which "??" would not do.
  const fee = transaction?.parentNetworkFee || transaction?.networkFee
  // Covers a missing transaction, a missing fee and a fee of zero, before any rate is needed.
  if (!fee || !gt(fee, '0')) return { fiatAmount: '0', cryptoAmount: '0', nativeCryptoAmount: '0' }
  const { fiatCurrencyCode, isoFiatCurrencyCode } = getWalletFiat(wallet)
  // The rate is that of the wallet's main currency, even for a token, so both denominations passed
  // in must be units of that currency too.
  const fiatFee = convertToFiatFee(fee, exchangeDenomination.multiplier, wallet.currencyInfo.currencyCode, exchangeRates, isoFiatCurrencyCode)
  return {
    fiatSymbol: getDenomFromIsoCode(fiatCurrencyCode).symbol,
    fiatAmount: fiatFee.amount,
    fiatStyle: fiatFee.style,
    cryptoSymbol: displayDenomination.symbol ?? '',
    cryptoAmount: convertToCryptoFee(fee, displayDenomination.multiplier, exchangeDenomination.multiplier),
    nativeCryptoAmount: fee,
  }
}
