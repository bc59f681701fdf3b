import { useEffect } from 'react'
import { View } from 'react-native'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ButtonsModal } from '../themed/ButtonsModal'
import { Fontello } from '../themed/Fontello'
import { ModalMessage } from '../themed/ModalMessage'
import { ModalTitle } from '../themed/ModalTitle'

/** Tells why the app wants to see the contacts, before the system asks. A logout ends it without an answer. */
export function ContactsPermissionModal({ bridge }: { bridge: OverlayBridge<'allow' | 'deny' | undefined> }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  useEffect(() => bridge.on('clear', () => bridge.resolve(undefined)), [bridge])
  const buttons = { allow: { label: strings.string_allow }, deny: { label: strings.string_deny } }
  return (
    <ButtonsModal disableCancel fullScreen bridge={bridge} buttons={buttons}>
      <View style={styles.badge}>
        <Fontello aria-hidden color={theme.primaryText} name="zelk.addresbook" size={theme.rem(2)} />
      </View>
      <ModalTitle center>{strings.contacts_permission_modal_title}</ModalTitle>
      <ModalMessage>{strings.contacts_permission_modal_text_1}</ModalMessage>
      <ModalMessage>{strings.contacts_permission_modal_text_2}</ModalMessage>
      <ModalMessage>{strings.contacts_permission_modal_text_3}</ModalMessage>
    </ButtonsModal>
  )
}

const getStyles = cacheStyles(({ primaryText, rem, thinLineWidth }) => ({
  badge: {
    alignItems: 'center',
    alignSelf: 'center',
    borderColor: primaryText,
    borderRadius: rem(2),
    borderWidth: thinLineWidth,
    height: rem(4),
    justifyContent: 'center',
    marginVertical: rem(1),
    width: rem(4),
  },
}))
