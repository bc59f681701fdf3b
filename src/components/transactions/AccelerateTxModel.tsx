import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, ScrollView, View } from 'react-native'

import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { playSendSound } from '../../../platform/sounds'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { makeReplacement, sendReplacement } from '../../actions/transactions/sendReplacement'
import { translateError } from '../../helpers/errors'
import { convertTransactionFeeToDisplayFee } from '../../helpers/fees'
import { formatNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import { holdScene } from '../../navigation/Actions'
import { TRANSACTION_DETAILS } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import { useSelector, useStore } from '../../state/hooks'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalMessage } from '../themed/ModalMessage'
import { ModalTitle } from '../themed/ModalTitle'
import { showError, showWarning } from '../themed/showError'
import { showToast } from '../themed/showToast'
import { Slider } from '../themed/Slider'
import { ThemedModal } from '../themed/ThemedModal'
import { Tile } from '../themed/Tile'
import { ZelkText } from '../themed/ZelkText'

type Status = 'confirming' | 'sending' | 'sent'

interface Props {
  bridge: OverlayBridge<Status>
  wallet: ZelkCurrencyWallet
  zelkTransaction: ZelkTransaction
}

function useFeeText(wallet: ZelkCurrencyWallet): (transaction: ZelkTransaction) => string {
  const { currencyCode, pluginId } = wallet.currencyInfo
  const exchangeRates = useSelector((state) => state.exchangeRates)
  const display = useSelector((state) => getDisplayDenomination(state, pluginId, currencyCode))
  const exchange = useSelector((state) => getExchangeDenomination(state, pluginId, currencyCode))
  return (transaction) => {
    const fee = convertTransactionFeeToDisplayFee(wallet, exchangeRates, transaction, display, exchange)
    return `${fee.cryptoSymbol ?? ''} ${formatNumber(fee.cryptoAmount)} (${fee.fiatSymbol ?? ''} ${formatNumber(fee.fiatAmount)})`
  }
}

/** Sends a waiting payment again with a higher fee, in place of the old one. */
export function AccelerateTxModel({ bridge, wallet, zelkTransaction }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const { dispatch, getState } = useStore()
  const getFeeText = useFeeText(wallet)
  const [scene] = useState(() => holdScene())
  const [unsigned, setUnsigned] = useState<ZelkTransaction>()
  const [error, setError] = useState<unknown>()
  const [status, setStatus] = useState<Status>('confirming')
  const isOpen = useRef(true)

  // made once: the payment shown here is the one that goes out
  useEffect(() => void makeReplacement(wallet, zelkTransaction).then(setUnsigned, setError), [wallet, zelkTransaction])

  function closeModal(result: Status) {
    isOpen.current = false
    bridge.resolve(result)
  }

  async function handleConfirmation() {
    if (unsigned == null) throw new Error(strings.invalid_spend_request)
    const { isHere } = holdAccount(getState)
    setStatus('sending')
    try {
      const sent = await dispatch(sendReplacement(wallet, unsigned))
      if (!isHere()) return
      if (!isOpen.current) return showWarning(strings.transaction_success_message)
      playSendSound().catch((failure: unknown) => console.log(String(failure)))
      showToast(strings.transaction_success_message)
      scene.replace(TRANSACTION_DETAILS, { zelkTransaction: sent })
      closeModal('sent')
    } catch (failure) {
      console.log(`Acceleration failed: ${String(failure)}`)
      if (!isOpen.current) return
      showError(failure)
      closeModal('confirming')
    }
  }

  const handleCancel = () => closeModal(status)
  if (unsigned == null && error == null) {
    return (
      <ThemedModal bridge={bridge} onCancel={handleCancel}>
        <View style={styles.spinner}>
          <ActivityIndicator color={theme.iconTappable} size="large" />
        </View>
      </ThemedModal>
    )
  }
  return (
    <ThemedModal bridge={bridge} onCancel={handleCancel}>
      <ScrollView style={styles.body}>
        <ModalTitle>{strings.transaction_details_accelerate_transaction_header}</ModalTitle>
        <ModalMessage>{strings.transaction_details_accelerate_transaction_instructional}</ModalMessage>
        <Tile body={getFeeText(zelkTransaction)} title={strings.transaction_details_accelerate_transaction_old_fee_title} type="static" />
        {unsigned == null ? null : <Tile body={getFeeText(unsigned)} title={strings.transaction_details_accelerate_transaction_new_fee_title} type="static" />}
        {error == null ? null : (
          <ZelkText aria-live="polite" numberOfLines={3} style={styles.error}>
            {translateError(error)}
          </ZelkText>
        )}
      </ScrollView>
      <Slider
        disabled={status === 'sending' || error != null}
        disabledText={strings.transaction_details_accelerate_transaction_slider_disabled}
        parentStyle={styles.slider}
        showSpinner={status === 'sending'}
        onSlidingComplete={handleConfirmation}
      />
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ negativeText, rem }) => ({
  spinner: { alignItems: 'center', height: rem(20), justifyContent: 'center' },
  body: { flexGrow: 0 },
  error: { color: negativeText, marginTop: rem(1), textAlign: 'center' },
  slider: { marginTop: rem(1.5) },
}))
