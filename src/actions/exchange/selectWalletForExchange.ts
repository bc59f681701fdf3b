/*
 * Gathers what one side of the exchange form shows for a wallet and currency, and dispatches it in
 * a single action. The same data is built for both sides; the direction only picks the action
 * type.
 */
import { getBalanceMessage } from './getBalanceMessage'
import { getWalletIcons } from '../../components/wallets/getWalletIcon'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import type { ThunkAction } from '../../state/thunk'

/** Puts a wallet and one of its currencies into one side of the exchange form. */
export const selectWalletForExchange =
  (walletId: string, givenCode: string | undefined, direction: 'from' | 'to'): ThunkAction<void> =>
  (dispatch, getState) => {
    const state = getState()
    const wallet = state.core.account.currencyWallets[walletId]
    if (wallet == null) return // archived by another tab
    const { currencyInfo } = wallet
    const { pluginId } = currencyInfo
    // A missing or empty code means the wallet's main currency.
    const currencyCode = givenCode || currencyInfo.currencyCode
    // Denominations, balance text and icons come from the one state read above, so they agree with
    // each other. If no icons are found, both image fields are still present as empty strings.
    dispatch({
      type: direction === 'from' ? 'SELECT_FROM_WALLET_CRYPTO_EXCHANGE' : 'SELECT_TO_WALLET_CRYPTO_EXCHANGE',
      data: {
        walletId,
        currencyCode,
        primaryInfo: {
          displayCurrencyCode: currencyCode,
          exchangeCurrencyCode: currencyCode,
          displayDenomination: getDisplayDenomination(state, pluginId, currencyCode),
          exchangeDenomination: getExchangeDenomination(state, pluginId, currencyCode),
        },
        balanceMessage: getBalanceMessage(state, walletId, currencyCode),
        ...(getWalletIcons(state.ui.wallets.byId[walletId], currencyCode) ?? { symbolImage: '', symbolImageDarkMono: '' }),
      },
    })
  }
