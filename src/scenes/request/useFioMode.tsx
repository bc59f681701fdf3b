import { useEffect, useRef, useState } from 'react'
import { InputAccessoryView, Platform, View } from 'react-native'

import type { FlipInputHandle } from '../../components/amounts/FlipInput'
import { ClickableText } from '../../components/themed/ClickableText'
import { showError } from '../../components/themed/showError'
import { gt } from '../../helpers/arithmetic'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { FIO_REQUEST_CONFIRMATION } from '../../navigation/sceneKeys'
import { useStore } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const barId = 'cancelHeaderId'
const noAmount = () =>
  new Error(`${strings.fio_request_by_fio_address_error_invalid_amount_header}. ${strings.fio_request_by_fio_address_error_invalid_amount}`)

/** Asks a FIO address for the amount in the field. An iPhone opens the field for whoever has entered none, with a bar to go on. */
export function useFioMode(amounts: { exchangeAmount: string; nativeAmount: string }) {
  const styles = getStyles(useTheme())
  const { getState } = useStore()
  const field = useRef<FlipInputHandle>(null)
  const [isFioMode, setFioMode] = useState(false)
  const [hasBar, setHasBar] = useState(false) // and keeps it: React Native doesn't give the field the system's own one back
  const hasAmount = gt(amounts.nativeAmount, '0')

  async function fioAddressModal() {
    const { network, ui } = getState()
    if (!network.isConnected) throw new Error(strings.fio_network_alert_text)
    if (ui.scenes.fioAddress.fioAddresses.length === 0) {
      throw new Error(`${strings.title_register_fio_address}. ${strings.fio_request_by_fio_address_error_no_address}`)
    }
    if (hasAmount) return Actions.push(FIO_REQUEST_CONFIRMATION, { amounts })
    if (Platform.OS !== 'ios') throw noAmount()
    setHasBar(true)
    setFioMode(true)
  }
  useEffect(() => {
    if (isFioMode) field.current?.focus() // which shows the bar that it has by now
  }, [isFioMode])
  function onNext() {
    if (!isFioMode) return
    setFioMode(false)
    fioAddressModal().catch(showError)
  }
  function nextFioMode() {
    if (isFioMode && !hasAmount) return showError(noAmount())
    field.current?.blur()
    onNext()
  }
  function cancelFioMode() {
    setFioMode(false)
    field.current?.blur()
  }

  const bar = hasBar ? (
    <InputAccessoryView nativeID={barId}>
      <View style={styles.bar}>
        {isFioMode ? <ClickableText label={strings.string_cancel_cap} paddingRem={[0, 0.5]} onPress={cancelFioMode} /> : <View />}
        <ClickableText label={isFioMode ? strings.string_next_capitalized : strings.string_done_cap} paddingRem={[0, 0.5]} onPress={nextFioMode} />
      </View>
    </InputAccessoryView>
  ) : null
  const fieldProps = { ref: field, inputAccessoryViewID: hasBar ? barId : undefined, returnKeyType: isFioMode ? ('next' as const) : undefined, onNext }
  return { bar, fieldProps, fioAddressModal }
}

const getStyles = cacheStyles(({ modal }) => ({
  bar: { backgroundColor: modal, flexDirection: 'row', justifyContent: 'space-between' },
}))
