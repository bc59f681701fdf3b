/*
 * Follows a login request while mounted and shows its id as a QR code for another device. The
 * callbacks of the request drive the view: a spinner until the id arrives, then the code, then a
 * spinner with the username once the other device has started. The finished account goes to
 * `onLogin`.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, View } from 'react-native'

import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { OverlayBridge } from '../../../../ui-kit/overlay/OverlayBridge'
import { QrCode } from '../../../../ui-kit/QrCode'
import { followLoginRequest } from '../../helpers/followLoginRequest'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import type { Imports } from '../../types'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { showError } from '../themed/showError'
import { ThemedModal } from '../themed/ThemedModal'
import { MessageText, TitleText } from '../themed/ThemedText'

interface Props extends Pick<Imports, 'accountOptions' | 'context'> {
  bridge: OverlayBridge
  /** Gets the account that another device has opened here. */
  onLogin: (account: ZelkAccount) => Promise<void>
}

/** Shows the code by which another device, where the account is open, lets this one in. */
export function QrCodeModal({ accountOptions, bridge, context, onLogin }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const [lobbyId, setLobbyId] = useState<string>()
  const [username, setUsername] = useState<string>()
  // Lets `close` reach the function that ends the request. It begins as a no-op, so it can be
  // called before the effect has run.
  const endRequest = useRef(() => {})

  function close(): void {
    endRequest.current()
    bridge.resolve(undefined)
  }
  const start = useEffectEvent(() => {
    // A local variable, since these callbacks would keep seeing the `lobbyId` of the render in
    // which they were made.
    let isOpen = false
    return followLoginRequest(context, accountOptions, {
      onReady(id) {
        isOpen = true
        setLobbyId(id)
      },
      onStart: setUsername,
      onDone(account) {
        // Not awaited: the modal closes while the login goes on, so a failure is reported apart
        // from it.
        onLogin(account).catch(showError)
        close()
      },
      onError(error) {
        showError(error)
        // An error before `onReady` is shown but leaves the modal open.
        if (isOpen) close()
      },
    })
  })
  useEffect(() => {
    endRequest.current = start()
    // `close` may have called this already, so ending a request twice must do no harm.
    return endRequest.current
  }, [])

  // The username is inserted through a function because `replace` would give `$&` and the like a
  // special meaning in a plain string.
  return (
    <ThemedModal bridge={bridge} onCancel={close}>
      <TitleText>{strings.qr_modal_title}</TitleText>
      <MessageText>{username == null ? strings.qr_modal_message : strings.qr_modal_started.replace('%s', () => username)}</MessageText>
      <View style={styles.box}>
        {lobbyId == null || username != null ? (
          <ActivityIndicator color={theme.primaryText} size="large" />
        ) : (
          <QrCode data={`zelk://zelk/${lobbyId}`} size={theme.rem(14)} />
        )}
      </View>
      <ModalCloseArrow onPress={close} />
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  box: { alignItems: 'center', justifyContent: 'center', minHeight: rem(16), padding: rem(1) },
}))
