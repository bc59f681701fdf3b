import { sprintf } from 'sprintf-js'

import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { ZelkSwapData, ZelkTransaction } from '../../../core-shim/types/transaction'
import { links } from '../../../platform/links'
import { sendMail } from '../../../platform/mail'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { RawTextModal } from '../../components/themed/RawTextModal'
import { showError } from '../../components/themed/showError'
import { Tile } from '../../components/themed/Tile'
import { convertNativeToDisplay } from '../../helpers/amounts'
import { formatNumber } from '../../helpers/numberFormat'
import { openLink } from '../../helpers/openLink'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import type { RootState } from '../../state/rootReducer'
import { getDisplayDenomination } from '../../state/selectors/denominations'

interface Props {
  spendTargets: NonNullable<ZelkTransaction['spendTargets']>
  swapData: ZelkSwapData
  sourceWalletName: string
  /** The unit of the paid amount. */
  unit: ZelkDenomination
  symbol: string
}

/** Of the wallet that was paid, or where that is gone, of the first chain that knows the code. */
function getPayoutUnit(state: RootState, walletId: string, code: string): ZelkDenomination {
  const { currencyConfig, currencyWallets } = state.core.account
  const infos = Object.values(currencyConfig).map(({ currencyInfo }) => currencyInfo)
  const info =
    currencyWallets[walletId]?.currencyInfo ??
    infos.find(({ currencyCode }) => currencyCode === code) ??
    infos.find(({ metaTokens }) => metaTokens.some(({ currencyCode }) => currencyCode === code))
  return getDisplayDenomination(state, info?.pluginId ?? '', code)
}

const escapeHtml = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;')

/** The swap that a payment belongs to: what was agreed, and whom to ask. */
export function SwapTiles({ spendTargets, swapData, sourceWalletName, unit, symbol }: Props) {
  const { isEstimate, orderId = '', orderUri, payoutAddress, payoutNativeAmount, payoutWalletId, plugin, refundAddress = '' } = swapData
  const payoutUnit = useSelector((state) => getPayoutUnit(state, payoutWalletId, swapData.payoutCurrencyCode.toUpperCase()))
  const payoutWalletName = useSelector((state) => state.ui.wallets.byId[payoutWalletId]?.name ?? '')

  const source = `${formatNumber(convertNativeToDisplay(unit.multiplier)(spendTargets[0].nativeAmount))} ${symbol}`
  const payout = `${formatNumber(convertNativeToDisplay(payoutUnit.multiplier)(payoutNativeAmount))} ${payoutUnit.name}`
  const quote = isEstimate ? strings.estimated_quote : strings.fixed_quote
  const lines = [
    `${strings.transaction_details_exchange_service}: ${plugin.displayName}`,
    `${strings.transaction_details_exchange_order_id}: ${orderId}`,
    `${strings.transaction_details_exchange_source_wallet}: ${sourceWalletName}`,
    `${strings.fragment_send_from_label}: ${source}`,
    `${strings.string_to_capitalize}: ${payout}`,
    `${strings.transaction_details_exchange_destination_wallet}: ${payoutWalletName}`,
    quote,
    '',
    `${strings.transaction_details_exchange_exchange_address}:`,
    ...spendTargets.map(({ publicAddress }, i) => (i === 0 ? `  ${publicAddress}` : publicAddress)),
    `${strings.transaction_details_exchange_exchange_unique_id}:`,
    `  ${spendTargets[0].uniqueIdentifier ?? ''}`,
    `${strings.transaction_details_exchange_payout_address}:`,
    `  ${payoutAddress}`,
    `${strings.transaction_details_exchange_refund_address}:`,
    `  ${refundAddress}`,
  ]
  const text = lines.map((line) => `${line}\n`).join('')

  const showDetails = () => void OverlayHost.show((bridge) => <RawTextModal body={text} bridge={bridge} title={strings.transaction_details_exchange_details} />)

  function askSupport(recipient: string) {
    const subject = sprintf(strings.transaction_details_exchange_support_request, plugin.displayName)
    const html = lines.map((line) => `${escapeHtml(line)}<br />`).join('')
    const link = `mailto:${recipient}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(text.replaceAll('\n', '\r\n'))}`
    const mail = sendMail == null ? links.open(link) : sendMail({ to: [recipient], subject, body: html })
    mail.catch(showError)
  }

  return (
    <>
      <Tile
        body={`${strings.title_exchange} ${source}\n${strings.string_to_capitalize} ${payout}\n${quote}`}
        title={strings.transaction_details_exchange_details}
        type="touchable"
        onPress={showDetails}
      />
      {orderUri ? (
        <Tile
          body={orderUri}
          title={strings.transaction_details_exchange_status_page}
          type="touchable"
          onPress={() => void openLink(orderUri).catch(showError)}
        />
      ) : null}
      {plugin.supportEmail ? (
        <Tile
          body={plugin.supportEmail}
          title={strings.transaction_details_exchange_support}
          type="touchable"
          onPress={() => askSupport(plugin.supportEmail!)}
        />
      ) : null}
    </>
  )
}
