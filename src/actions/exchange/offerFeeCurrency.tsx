/*
 * Handles the case where a payment fails for lack of another currency, the one its network fee is
 * paid in. It reads that currency from the error, asks the user what to do, and carries out the
 * choice. The answer goes back to the caller; undefined means that nothing was done and the error
 * still needs its usual handling.
 */
import { sprintf } from 'sprintf-js'

import { selectWalletForExchange } from './selectWalletForExchange'
import { asMaybeInsufficientFundsError } from '../../../core-shim/types/errors'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { roundedFee } from '../../helpers/amounts'
import { formatNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import type { ThunkAction } from '../../state/thunk'
import { openBuyPartners } from '../partners/openBuyPartners'

type Answer = 'buy' | 'exchange' | undefined

/** A token can't leave without the currency that pays its fee. After "exchange" the form is ready for that one, after "buy" its sellers show. */
export const offerFeeCurrency =
  (error: unknown, walletId: string, leavingCode?: string): ThunkAction<Promise<Answer>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    // For an error of another kind the empty object leaves currencyCode undefined, and the check
    // below ends the call.
    const { currencyCode, networkFee = '' } = asMaybeInsufficientFundsError(error) ?? {}
    const wallet = getState().core.account.currencyWallets[walletId]
    // A wallet sending USDC that lacks ETH for the fee gets the question. One sending ETH that
    // lacks ETH does not, as the shortage is then of the very currency that leaves.
    if (wallet == null || currencyCode == null || currencyCode === leavingCode) return

    const { pluginId } = wallet.currencyInfo
    const fee = roundedFee(networkFee, 2, getExchangeDenomination(getState(), pluginId, currencyCode).multiplier)
    const answer = await OverlayHost.show<Answer | 'cancel'>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{
          buy: { label: sprintf(strings.buy_crypto_modal_buy_action, currencyCode), type: 'primary' },
          exchange: { label: strings.buy_crypto_modal_exchange, type: 'primary' },
          cancel: { label: strings.buy_crypto_decline },
        }}
        message={formatNumber(fee) + sprintf(strings.buy_parent_crypto_modal_message, currencyCode)}
        title={strings.buy_crypto_modal_title}
      />
    ))
    // The modal may stay open for long, so the account is checked again before anything is changed
    // on its behalf.
    if (answer == null || answer === 'cancel' || !isHere()) return
    if (answer === 'buy') openBuyPartners()
    else {
      // Goes before the selection, so that whatever this action resets cannot undo the wallet
      // chosen next.
      dispatch({ type: 'SHIFT_COMPLETE' })
      dispatch(selectWalletForExchange(walletId, currencyCode, 'to'))
    }
    return answer
  }
