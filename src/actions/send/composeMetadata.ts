import type { ZelkMetadata, ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { convertNativeToExchange } from '../../helpers/amounts'
import { abs } from '../../helpers/arithmetic'
import { roundFiat } from '../../helpers/fiat'
import { strings } from '../../locales/strings'
import type { RootState } from '../../state/rootReducer'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import { convertCurrency } from '../../state/selectors/rates'
import type { FioSender } from '../../state/types/fio'

const describeSender = ({ fioAddress, memo }: FioSender): string =>
  `${strings.fragment_transaction_list_sent_prefix}${strings.fragment_send_from_label.toLowerCase()} ${fioAddress}\n` +
  (memo === '' ? '' : `${strings.fio_sender_memo_label}: ${memo}\n`)

/** What the history will say of the payment in the store. */
export function composeMetadata(state: RootState, wallet: ZelkCurrencyWallet, transaction: ZelkTransaction, fioSender?: FioSender): ZelkMetadata {
  const { currencyInfo, fiatCurrencyCode } = wallet
  const { spendInfo, transactionMetadata } = state.ui.scenes.sendConfirmation
  const metadata = { ...spendInfo?.metadata, ...transactionMetadata }
  const fioAddress = spendInfo?.spendTargets[0]?.otherParams?.fioAddress
  if (fioAddress != null) {
    metadata.name = fioAddress
    if (fioSender?.fioAddress) metadata.notes = describeSender(fioSender) + (metadata.notes ?? '')
  }
  if (!metadata.amountFiat) {
    const { currencyCode, nativeAmount } = transaction
    const { multiplier } = getExchangeDenomination(state, currencyInfo.pluginId, currencyCode)
    metadata.amountFiat = Number(convertCurrency(state, currencyCode, fiatCurrencyCode, convertNativeToExchange(multiplier)(abs(nativeAmount))))
  }
  metadata.amountFiat = Number(roundFiat(metadata.amountFiat)) || undefined // without a rate the wallet looks it up later
  return metadata
}
