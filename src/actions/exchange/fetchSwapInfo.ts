/*
 * Gets one quote and turns its native amounts into the texts that a scene can show. The referral
 * data and the user's settings first decide which provider is preferred and which are disabled.
 * Then two inner helpers do the conversions: one writes an amount in the user's display unit, the
 * other finds its fiat value through the exchange unit. The quote and the request travel along in
 * the result, so that it can be approved or asked for again later.
 */
import type { ZelkSwapRequest } from '../../../core-shim/types/swap'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { convertNativeToDisplay, convertNativeToExchange } from '../../helpers/amounts'
import { add, toFixed } from '../../helpers/arithmetic'
import { formatFiat, roundFiat } from '../../helpers/fiat'
import { formatNumber } from '../../helpers/numberFormat'
import { bestOfPlugins } from '../../helpers/referral'
import type { RootState } from '../../state/rootReducer'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import type { GuiSwapInfo } from '../../state/types/exchange'

/** Asks the core for a quote, and writes its amounts as the user reads them. */
export async function fetchSwapInfo(state: RootState, request: ZelkSwapRequest): Promise<GuiSwapInfo> {
  const { core, account, ui } = state
  const { rateCache } = core.account
  const { accountPlugins } = account.referralCache
  const { disabled, preferredSwapPluginId, promoCodes, swapSource } = bestOfPlugins(accountPlugins, account.accountReferral, ui.settings.preferredSwapPluginId)
  if (preferredSwapPluginId != null) {
    console.log(`Preferring ${preferredSwapPluginId} from ${swapSource.type === 'promotion' ? `promo ${swapSource.installerId}` : swapSource.type}`)
  }
  // A rejection is not caught here. It reaches askForQuote, which turns it into an offer or a
  // message.
  const quote = await core.account.fetchSwapQuote(request, { preferPluginId: preferredSwapPluginId, disabled, promoCodes })

  function show(wallet: ZelkCurrencyWallet, currencyCode: string, nativeAmount: string, places: number): string {
    const { multiplier } = getDisplayDenomination(state, wallet.currencyInfo.pluginId, currencyCode)
    return formatNumber(toFixed(convertNativeToDisplay(multiplier)(nativeAmount), 0, places), { noGrouping: true })
  }
  // Fiat values go through the exchange denomination, whatever display unit the user prefers. With
  // a multiplier of 100000000, a native 150000000 counts as 1.5 coins.
  async function valueOf(wallet: ZelkCurrencyWallet, currencyCode: string, nativeAmount: string): Promise<number> {
    const { multiplier } = getExchangeDenomination(state, wallet.currencyInfo.pluginId, currencyCode)
    const amount = Number(convertNativeToExchange(multiplier)(nativeAmount))
    // Without a usable rate the value becomes 0, so the quote still opens and shows zero fiat.
    return (await rateCache.convertCurrency(currencyCode, wallet.fiatCurrencyCode, amount)) || 0
  }

  const { fromCurrencyCode, fromWallet, toCurrencyCode, toWallet } = request
  // The network fee is counted in the main currency of the source wallet, which for a token
  // differs from the currency being sent.
  const { currencyCode: feeCode } = fromWallet.currencyInfo
  const { nativeAmount: nativeFee } = quote.networkFee
  const [fromValue, feeValue, toValue] = await Promise.all([
    valueOf(fromWallet, fromCurrencyCode, quote.fromNativeAmount),
    valueOf(fromWallet, feeCode, nativeFee),
    valueOf(toWallet, toCurrencyCode, quote.toNativeAmount),
  ])
  const nameUnit = (wallet: ZelkCurrencyWallet, currencyCode: string) => getDisplayDenomination(state, wallet.currencyInfo.pluginId, currencyCode).name
  // Both parts of the fiat total are in the source wallet's fiat currency, so they can be added;
  // the target's value uses its own wallet's. Each part is rounded before adding: at two places,
  // 1.004 and 2.004 give 1.00 + 2.00 = 3.00, while rounding the sum 3.008 would give 3.01.
  return {
    quote,
    request,
    fee: `${show(fromWallet, feeCode, nativeFee, 6)} ${nameUnit(fromWallet, feeCode)} (${formatFiat(feeValue)} ${fromWallet.fiatCurrencyCode.replace('iso:', '')})`,
    fromUnit: nameUnit(fromWallet, fromCurrencyCode),
    fromDisplayAmount: show(fromWallet, fromCurrencyCode, quote.fromNativeAmount, 8),
    fromFiat: formatFiat(fromValue),
    fromTotalFiat: formatFiat(add(roundFiat(fromValue), roundFiat(feeValue))),
    toUnit: nameUnit(toWallet, toCurrencyCode),
    toDisplayAmount: show(toWallet, toCurrencyCode, quote.toNativeAmount, 8),
    toFiat: formatFiat(toValue),
  }
}
