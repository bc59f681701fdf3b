import { sprintf } from 'sprintf-js'

import { askSender } from './askSender'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { convertToFiatFee, feeStyle } from '../../helpers/fees'
import { formatFiat, getFiatSymbol } from '../../helpers/fiat'
import { strings } from '../../locales/strings'
import type { RootState } from '../../state/rootReducer'
import { getExchangeDenomination } from '../../state/selectors/denominations'

/** Asks before a fee that is worth more than the payment's sender may expect. */
export async function displayFeeAlert(currencyCode: string, feeText: string): Promise<boolean> {
  const forEther = currencyCode === 'ETH' ? strings.send_confirmation_fee_modal_alert_message_fragment_eth : ''
  const answer = await askSender<'confirm' | 'cancel' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ confirm: { label: strings.title_send }, cancel: { label: strings.string_cancel_cap } }}
      message={`${sprintf(strings.send_confirmation_fee_modal_alert_message_fragment, feeText)} ${forEther}`}
      title={strings.send_confirmation_fee_modal_alert_title}
    />
  ))
  console.log(`High fee: ${answer ?? 'closed'}`)
  return answer === 'confirm'
}

export async function confirmFee(
  state: RootState,
  { currencyInfo, fiatCurrencyCode }: ZelkCurrencyWallet,
  { networkFee, parentNetworkFee }: ZelkTransaction,
  isHere: () => boolean,
): Promise<boolean> {
  const { currencyCode, pluginId } = currencyInfo
  const { multiplier } = getExchangeDenomination(state, pluginId, currencyCode)
  const fee = convertToFiatFee(parentNetworkFee || networkFee || '0', multiplier, currencyCode, state.exchangeRates, fiatCurrencyCode)
  if (fee.style !== feeStyle.danger) return true
  if (!isHere()) throw new Error(strings.send_confirmation_fee_modal_alert_title) // nobody is left to ask
  return await displayFeeAlert(currencyCode, `${getFiatSymbol(fiatCurrencyCode)} ${formatFiat(fee.amount)}`.trim())
}
