/*
 * Draws a bordered box with an icon and a title in its header, then the message, then any
 * children. The type alone decides the colour and the icon, and that one colour goes to border,
 * title and message alike. With an `onPress` the whole box, children included, becomes one press
 * target.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'

import { useAlertTypeColor, useAlertTypeIcon } from './alertTypes'
import type { AlertType } from './alertTypes'
import { useSpacing } from './spacing'
import { ZelkText } from './ZelkText'
import type { SidesInput } from '../../../ui-kit/sides'
import { Touchable } from '../../../ui-kit/Touchable'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  type?: AlertType
  /**
   * Without a title the header is still drawn, with the icon and the margin below it.
   */
  title?: string
  /**
   * Null and the empty string both leave the message out, so no blank line takes up room.
   */
  message?: string | null
  /** Lines of the message; 0 is no limit. */
  numberOfLines?: number
  marginRem?: SidesInput
  paddingRem?: SidesInput
  children?: ReactNode
  onPress?: () => void
}

/** A framed notice in the colour of its type. */
export function Alert({ type, title, message, numberOfLines = 2, marginRem, paddingRem, children, onPress }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const color = useAlertTypeColor(type)
  const icon = useAlertTypeIcon(type, color, theme.rem(1.25), styles.icon)
  const box = [styles.box, { borderColor: color }, useSpacing(marginRem, paddingRem, theme)]
  const content = (
    <>
      <View style={styles.header}>
        {icon}
        <ZelkText style={[styles.title, { color }]}>{title}</ZelkText>
      </View>
      {message == null || message === '' ? null : (
        <ZelkText numberOfLines={numberOfLines} style={[styles.message, { color }]}>
          {message}
        </ZelkText>
      )}
      {children}
    </>
  )
  // The content is built once above, so both variants look the same; without a handler a plain
  // View keeps the notice from acting as a button.
  return onPress == null ? (
    <View style={box}>{content}</View>
  ) : (
    <Touchable style={box} onPress={onPress}>
      {content}
    </Touchable>
  )
}

const getStyles = cacheStyles((theme) => ({
  box: { alignSelf: 'stretch', borderRadius: theme.cardBorderRadius, borderWidth: theme.cardBorder },
  header: { alignItems: 'center', flexDirection: 'row', marginBottom: theme.rem(0.4) },
  icon: { marginRight: theme.rem(0.5) },
  title: { flexShrink: 1, fontFamily: theme.fontFaceBold, fontSize: theme.rem(0.75) },
  message: { fontSize: theme.rem(0.75) },
}))
