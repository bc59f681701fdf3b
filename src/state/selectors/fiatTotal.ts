import { convertNativeToExchange, zeroString } from '../../helpers/amounts'
import { add, sum } from '../../helpers/arithmetic'
import type { RootState } from '../rootReducer'
import { getExchangeDenomination } from './denominations'
import { convertCurrency } from './rates'
import { remember } from './remember'

/** "EUR", where the settings have "iso:EUR". */
export const getDefaultFiat = ({ ui }: RootState) => ui.settings.defaultIsoFiat.replace('iso:', '')

type Amounts = { [currencyCode: string]: string[] }

// The balances of a currency are added before they are divided: an account may have a thousand wallets.
function collectBalances({ core, ui }: RootState): { [pluginId: string]: Amounts } {
  const balances: { [pluginId: string]: Amounts } = {}
  for (const { currencyCode, enabledTokens, id, nativeBalances } of Object.values(ui.wallets.byId)) {
    const pluginId = core.account.currencyWallets[id]?.currencyInfo.pluginId
    if (pluginId == null) continue
    const ofPlugin = (balances[pluginId] ??= {})
    for (const code of new Set([currencyCode, ...enabledTokens])) {
      if (!zeroString(nativeBalances[code])) (ofPlugin[code] ??= []).push(nativeBalances[code])
    }
  }
  return balances
}

/** What all wallets hold together, by currency code. */
const getSums = remember(
  ({ core: { account }, ui }) => [ui.wallets.byId, ui.settings.customTokens, account.currencyWallets, account.currencyConfig],
  (state) => {
    const sums: { [currencyCode: string]: string } = {}
    for (const [pluginId, amounts] of Object.entries(collectBalances(state))) {
      for (const [code, natives] of Object.entries(amounts)) {
        const { multiplier } = getExchangeDenomination(state, pluginId, code)
        sums[code] = add(sums[code] ?? '0', convertNativeToExchange(multiplier)(sum(natives)))
      }
    }
    return sums
  },
)

/** What all wallets are worth, without what has no rate. */
export function getTotalFiatAmountFromExchangeRates(state: RootState, isoFiatCurrencyCode: string): number {
  const values = Object.entries(getSums(state)).map(([code, amount]) => convertCurrency(state, code, isoFiatCurrencyCode, amount))
  return Number(sum(values))
}
