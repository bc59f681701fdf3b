import { sprintf } from 'sprintf-js'

import { selectWalletForExchange } from './selectWalletForExchange'
import { asMaybeInsufficientFundsError } from '../../../core-shim/types/errors'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { roundedFee } from '../../helpers/amounts'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import type { ThunkAction } from '../../state/thunk'

/**
 * A token can't leave without the currency that pays its fee. The user may exchange something into that:
 * then the form is ready, and the answer is true.
 */
export const offerFeeCurrency =
  (error: unknown, walletId: string, leavingCode?: string): ThunkAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const { currencyCode, networkFee = '' } = asMaybeInsufficientFundsError(error) ?? {}
    if (currencyCode == null || currencyCode === leavingCode) return false

    const { pluginId } = getState().core.account.currencyWallets[walletId].currencyInfo
    const fee = roundedFee(networkFee, 2, getExchangeDenomination(getState(), pluginId, currencyCode).multiplier)
    const answer = await OverlayHost.show<'exchange' | 'cancel' | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ exchange: { label: strings.buy_crypto_modal_exchange, type: 'primary' }, cancel: { label: strings.buy_crypto_decline } }}
        message={fee + sprintf(strings.buy_parent_crypto_modal_message, currencyCode)}
        title={strings.buy_crypto_modal_title}
      />
    ))
    if (answer !== 'exchange' || !isHere()) return false
    dispatch({ type: 'SHIFT_COMPLETE' })
    dispatch(selectWalletForExchange(walletId, currencyCode, 'to'))
    return true
  }
