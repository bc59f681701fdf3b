import { convertNativeToExchange, zeroString } from '../../helpers/amounts'
import { add } from '../../helpers/arithmetic'
import type { RootState } from '../rootReducer'
import { getExchangeDenomination } from './denominations'
import { convertCurrency } from './rates'
import { remember } from './remember'

/** What all wallets hold together, by currency code. */
const getSums = remember(
  ({ core: { account }, ui }) => [ui.wallets.byId, ui.settings.customTokens, account.currencyWallets, account.currencyConfig],
  (state) => {
    const sums: { [currencyCode: string]: string } = {}
    for (const { currencyCode, enabledTokens, id, nativeBalances } of Object.values(state.ui.wallets.byId)) {
      const pluginId = state.core.account.currencyWallets[id]?.currencyInfo.pluginId
      if (pluginId == null) continue
      for (const code of new Set([currencyCode, ...enabledTokens])) {
        if (zeroString(nativeBalances[code])) continue
        const { multiplier } = getExchangeDenomination(state, pluginId, code)
        sums[code] = add(sums[code] ?? '0', convertNativeToExchange(multiplier)(nativeBalances[code]))
      }
    }
    return sums
  },
)

/** What all wallets are worth, without what has no rate. */
export function getTotalFiatAmountFromExchangeRates(state: RootState, isoFiatCurrencyCode: string): number {
  const values = Object.entries(getSums(state)).map(([code, sum]) => convertCurrency(state, code, isoFiatCurrencyCode, sum))
  return Number(values.reduce(add, '0'))
}
