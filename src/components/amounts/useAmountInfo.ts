import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { getDenomFromIsoCode } from '../../helpers/fiat'
import { getWalletFiat } from '../../helpers/wallets'
import { useSelector } from '../../state/hooks'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { getExchangeRate } from '../../state/selectors/rates'

/** What the amount field has to know of a wallet's currency and its fiat. */
export function useAmountInfo(wallet: ZelkCurrencyWallet, currencyCode: string) {
  const { pluginId } = wallet.currencyInfo
  const { fiatCurrencyCode, isoFiatCurrencyCode } = getWalletFiat(wallet)
  const fiat = getDenomFromIsoCode(fiatCurrencyCode)
  const displayDenomination = useSelector((state) => getDisplayDenomination(state, pluginId, currencyCode))
  const exchangeDenomination = useSelector((state) => getExchangeDenomination(state, pluginId, currencyCode))
  return {
    exchangeSecondaryToPrimaryRatio: useSelector((state) => getExchangeRate(state, currencyCode, isoFiatCurrencyCode)),
    primaryCurrencyInfo: { displayCurrencyCode: currencyCode, displayDenomination, exchangeCurrencyCode: exchangeDenomination.name, exchangeDenomination },
    secondaryCurrencyInfo: {
      displayCurrencyCode: fiatCurrencyCode,
      displayDenomination: fiat,
      exchangeCurrencyCode: isoFiatCurrencyCode,
      exchangeDenomination: fiat,
    },
  }
}
