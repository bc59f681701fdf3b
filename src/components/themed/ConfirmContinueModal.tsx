/*
 * Shows a warning that has to be ticked before it can be confirmed, and resolves the bridge with
 * true on confirmation. The tick is local state: it fills the circle, fades in the confirm button
 * and is checked again on the press. Where skipping is allowed, cancelling and the arrow both
 * resolve false. Title and body are optional, while the general request for consent is part of the
 * text each time.
 */
import AntDesign from '@expo/vector-icons/AntDesign'
import { useState } from 'react'
import { ScrollView, View } from 'react-native'

import { Fade } from './Fade'
import { MainButton } from './MainButton'
import { ModalCloseArrow } from './ModalCloseArrow'
import { ModalMessage } from './ModalMessage'
import { ModalTitle } from './ModalTitle'
import { ThemedModal } from './ThemedModal'
import { ZelkText } from './ZelkText'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { Touchable } from '../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  body?: string
  bridge: OverlayBridge<boolean>
  /**
   * Adds the arrow and lets a cancel count as false; otherwise a cancel does nothing and the modal
   * stays.
   */
  isSkippable?: boolean
  title?: string
}

/** Asks for consent by a tick. Ends with false only when it may be skipped, or with the account's session. */
export function ConfirmContinueModal({ body, bridge, isSkippable = false, title }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const [agreed, setAgreed] = useState(false)
  const skip = () => bridge.resolve(false)

  // `onClear` gets `skip` whether or not the modal is skippable, so the caller's promise still
  // settles when the modal is cleared away. The tick and the buttons stand outside the scroll
  // area, so a long body can't push them into it.
  return (
    <ThemedModal bridge={bridge} onCancel={isSkippable ? skip : () => {}} onClear={skip}>
      <ScrollView style={styles.texts}>
        {title == null ? null : (
          <View style={styles.title}>
            <AntDesign aria-hidden color={theme.warningIcon} name="warning" size={theme.rem(1.75)} />
            <View style={styles.titleText}>
              <ModalTitle>{title}</ModalTitle>
            </View>
          </View>
        )}
        {body == null ? null : <ModalMessage>{body}</ModalMessage>}
        <ModalMessage>{strings.confirm_continue_modal_body}</ModalMessage>
      </ScrollView>
      <Touchable aria-checked={agreed} role="checkbox" style={styles.agreement} onPress={() => setAgreed(!agreed)}>
        <ZelkText style={styles.agreementText}>{strings.confirm_continue_modal_button_text}</ZelkText>
        <View style={[styles.circle, agreed && styles.ticked]}>
          {agreed ? <AntDesign aria-hidden color={theme.iconTappable} name="check" size={theme.rem(0.75)} /> : null}
        </View>
      </Touchable>
      <Fade visible={agreed}>
        <MainButton
          alignSelf="center"
          label={strings.confirm_finish}
          marginRem={0.5}
          type="secondary"
          onPress={() => {
            // Fade only governs what is seen; this check ties the answer to the tick, so a press
            // without it leaves the modal open.
            if (agreed) bridge.resolve(true)
          }}
        />
      </Fade>
      {isSkippable ? <ModalCloseArrow onPress={skip} /> : null}
    </ThemedModal>
  )
}

/**
 * The circle's radius of 0.625 rem is half its side of 1.25 rem; change them together or it turns
 * into a rounded square. `flexGrow: 0` keeps the text area no taller than its text.
 */
const getStyles = cacheStyles(({ rem, cardBorderRadius, defaultBorderColor, fontFaceDefault, icon, iconTappable, thinLineWidth }) => ({
  texts: { flexGrow: 0 },
  title: { alignItems: 'center', flexDirection: 'row', marginHorizontal: rem(0.5) },
  titleText: { flexShrink: 1 },
  agreement: {
    alignItems: 'center',
    borderColor: defaultBorderColor,
    borderRadius: cardBorderRadius,
    borderWidth: thinLineWidth,
    flexDirection: 'row',
    marginHorizontal: rem(0.5),
    marginVertical: rem(1),
    padding: rem(1),
  },
  agreementText: { flex: 1, fontFamily: fontFaceDefault, fontSize: rem(0.75) },
  circle: {
    alignItems: 'center',
    borderColor: icon,
    borderRadius: rem(0.625),
    borderWidth: thinLineWidth,
    height: rem(1.25),
    justifyContent: 'center',
    width: rem(1.25),
  },
  ticked: { borderColor: iconTappable },
}))
