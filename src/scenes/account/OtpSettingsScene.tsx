/*
 * Shows whether the account has an OTP key and offers the matching action: enabling when there is
 * none, or the backup code and disabling when there is one. The key on the account is the source
 * of truth, mirrored into local state by a watcher. Neither button sets that state itself; the
 * scene changes over once the watcher reports the new key. Disabling first goes through a
 * confirmation modal.
 */
import AntDesign from '@expo/vector-icons/AntDesign'
import Ionicons from '@expo/vector-icons/Ionicons'
import { useEffect, useState } from 'react'
import { View } from 'react-native'

import { clipboard } from '../../../platform/clipboard'
import { Touchable } from '../../../ui-kit/Touchable'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { MainButton } from '../../components/themed/MainButton'
import { ModalMessage } from '../../components/themed/ModalMessage'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { showToast } from '../../components/themed/showToast'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Turns two-factor protection on and off, and shows its backup code. */
export function OtpSettingsScene() {
  const theme = useTheme()
  const styles = getStyles(theme)
  const account = useSelector((state) => state.core.account)
  // The account's key is only the starting value here; later changes arrive through the watcher
  // below.
  const [otpKey, setOtpKey] = useState(account.otpKey)
  // What `watch` returns becomes the effect's cleanup, so the subscription ends on unmount and
  // before another account is watched.
  useEffect(() => account.watch('otpKey', setOtpKey), [account])

  async function handleDisable(): Promise<void> {
    // Runs from the modal's ok button, not after the modal closes. It resolves to true only when
    // `disableOtp` has succeeded; a rejection is not caught here and goes back to the modal.
    const disable = async () => {
      await account.disableOtp()
      return true
    }
    await OverlayHost.show<'ok' | 'cancel' | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.otp_disable, onPress: disable }, cancel: { label: strings.string_cancel_cap } }}
        message={strings.otp_modal_body}
        title={strings.otp_modal_headline}
      />
    ))
  }

  return (
    <SceneWrapper padding={theme.rem(0.5)} scroll>
      <AntDesign aria-hidden name="lock" style={styles.icon} />
      <ZelkText numberOfLines={0} role="heading" style={styles.title}>
        {otpKey == null ? strings.title_otp_disabled : strings.title_otp_enabled}
      </ZelkText>
      <ModalMessage>{strings.otp_description}</ModalMessage>
      <ModalMessage>{strings.otp_description_2}</ModalMessage>
      {otpKey == null ? (
        <MainButton label={strings.otp_enable} marginRem={0.5} type="secondary" onPress={() => account.enableOtp()} />
      ) : (
        <>
          <ZelkText numberOfLines={0} style={styles.warning}>
            {strings.otp_enabled_message}
          </ZelkText>
          <BackupCode code={otpKey} />
          <MainButton label={strings.otp_disable} marginRem={0.5} type="secondary" onPress={() => void handleDisable()} />
        </>
      )}
    </SceneWrapper>
  )
}

/**
 * Mounted only while a key exists, and hidden at first. Turning protection off and on again
 * therefore mounts a new instance with the code hidden, even if the old one was open.
 */
function BackupCode({ code }: { code: string }) {
  const styles = getStyles(useTheme())
  const [isShown, setShown] = useState(false)
  // The second argument of `then` handles a failed copy, so the toast appears only after the
  // clipboard call has succeeded and the promise can be dropped with `void` at the press handler.
  const copy = () => clipboard.setText(code).then(() => showToast(strings.otp_copied_msg), showError)
  return (
    <View style={styles.codeArea}>
      <Touchable aria-expanded={isShown} style={styles.toggle} onPress={() => setShown(!isShown)}>
        <ZelkText style={styles.toggleText}>{isShown ? strings.otp_hide_code : strings.otp_show_code}</ZelkText>
        <Ionicons aria-hidden name={isShown ? 'chevron-up' : 'chevron-down'} style={styles.arrow} />
      </Touchable>
      {isShown ? (
        <Touchable onPress={() => void copy()}>
          <ZelkText numberOfLines={0} style={styles.code}>
            {code}
          </ZelkText>
        </Touchable>
      ) : null}
    </View>
  )
}

const getStyles = cacheStyles((theme) => {
  const { rem } = theme
  return {
    icon: { alignSelf: 'center', color: theme.primaryText, fontSize: rem(2), margin: rem(0.5) },
    title: { fontSize: rem(1.25), margin: rem(0.5), textAlign: 'center' },
    warning: { fontFamily: theme.fontFaceBold, margin: rem(0.5) },
    codeArea: { backgroundColor: theme.tileBackground, borderRadius: rem(0.5), margin: rem(0.5), padding: rem(0.5) },
    toggle: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', minHeight: rem(2) },
    toggleText: { flexShrink: 1 },
    arrow: { color: theme.iconTappable, fontSize: rem(1.25) },
    code: { color: theme.textLink, paddingVertical: rem(0.75), textAlign: 'center', textDecorationLine: 'underline' },
  }
})
