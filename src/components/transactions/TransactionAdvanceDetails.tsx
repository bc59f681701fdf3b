import { ScrollView, View } from 'react-native'

import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { formatNumber } from '../../helpers/numberFormat'
import { openLink } from '../../helpers/openLink'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { ThemedModal } from '../themed/ThemedModal'
import { Tile } from '../themed/Tile'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  bridge: OverlayBridge
  transaction: ZelkTransaction
  /** The transaction's page at a block explorer. */
  url?: string
}

type Labels = { [key: string]: string | undefined }

const feeOptions: Labels = {
  high: strings.mining_fee_high_label_choice,
  standard: strings.mining_fee_standard_label_choice,
  low: strings.mining_fee_low_label_choice,
}
const feeRates: Labels = {
  satPerVByte: strings.transaction_details_advance_details_satpervbyte,
  gasPrice: strings.transaction_details_advance_details_gasprice,
  gasLimit: strings.transaction_details_advance_details_gaslimit,
}

const open = (url: string) => openLink(url).catch((error: unknown) => console.log(String(error)))

/** Shows a Monero payment to somebody who has its key. */
function getProofUrl({ spendTargets = [], txid, txSecret }: ZelkTransaction): string | undefined {
  const address = spendTargets[0]?.publicAddress ?? ''
  if (address === '' || txid === '' || txSecret == null) return
  return `https://blockchair.com/monero/transaction/${txid}?${new URLSearchParams({ address, viewkey: txSecret, txprove: '1' }).toString()}`
}

function Fees({ title, fees }: { title: string; fees: { [key: string]: string | number } }) {
  const styles = getStyles(useTheme())
  return (
    <View style={styles.fees}>
      <ZelkText>{`${title}:`}</ZelkText>
      <View style={styles.rates}>
        {Object.entries(fees).map(([key, value]) => (
          <ZelkText key={key}>{`${feeRates[key] ?? key} ${formatNumber(value)}`}</ZelkText>
        ))}
      </View>
    </View>
  )
}

/** What only experts want to know of a transaction. */
export function TransactionAdvanceDetails({ bridge, transaction, url }: Props) {
  const styles = getStyles(useTheme())
  const { deviceDescription, feeRateUsed, networkFeeOption, requestedCustomFee = {}, signedTx, txid, txSecret } = transaction
  const proofUrl = getProofUrl(transaction)
  const handleCancel = () => bridge.resolve(undefined)
  return (
    <ThemedModal bridge={bridge} paddingRem={[0, 0, 1]} onCancel={handleCancel}>
      <View style={styles.header}>
        <ModalTitle center>{strings.transaction_details_advance_details_header}</ModalTitle>
      </View>
      <ScrollView style={styles.body}>
        <Tile body={txid} title={strings.transaction_details_tx_id_modal_title} type="copy" />
        {url ? (
          <Tile
            body={strings.transaction_details_advance_details_show_explorer}
            title={strings.transaction_details_tx_id_modal_title}
            type="touchable"
            onPress={() => void open(url)}
          />
        ) : null}
        {networkFeeOption == null && feeRateUsed == null ? null : (
          <Tile title={strings.transaction_details_advance_details_fee_info} type="static">
            {networkFeeOption === 'custom' ? <Fees fees={requestedCustomFee} title={strings.mining_fee_custom_label_choice} /> : null}
            {networkFeeOption == null || networkFeeOption === 'custom' ? null : <ZelkText>{feeOptions[networkFeeOption]}</ZelkText>}
            {feeRateUsed == null ? null : <Fees fees={feeRateUsed} title={strings.transaction_details_advance_details_fee_used} />}
          </Tile>
        )}
        {txSecret == null ? null : <Tile body={txSecret} title={strings.transaction_details_advance_details_txSecret} type="copy" />}
        {proofUrl == null ? null : (
          <Tile
            body={strings.transaction_details_advance_details_show_explorer}
            title={strings.transaction_details_advance_details_payment_proof}
            type="touchable"
            onPress={() => void open(proofUrl)}
          />
        )}
        {signedTx === '' ? null : <Tile body={signedTx} title={strings.transaction_details_advance_details_raw_txbytes} type="copy" />}
        {deviceDescription == null ? null : <Tile body={deviceDescription} title={strings.transaction_details_advance_details_device} type="static" />}
      </ScrollView>
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  header: { height: rem(3.75), justifyContent: 'center' },
  body: { flexGrow: 0, maxHeight: rem(20) },
  fees: { flexDirection: 'row' },
  rates: { flexShrink: 1, marginLeft: rem(0.5) },
}))
