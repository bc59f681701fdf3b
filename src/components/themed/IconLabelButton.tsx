import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

import { showError } from './showError'
import { ZelkText } from './ZelkText'
import { Touchable } from '../../../ui-kit/Touchable'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  icon: ComponentProps<typeof Ionicons>['name']
  label: string
  style?: StyleProp<ViewStyle>
  onPress: () => unknown
}

/** An icon above a word. */
export function IconLabelButton({ icon, label, style, onPress }: Props) {
  const styles = getStyles(useTheme())
  const handlePress = async () => await onPress()
  return (
    <Touchable style={[styles.button, style]} onPress={() => void handlePress().catch(showError)}>
      <Ionicons aria-hidden name={icon} style={styles.icon} />
      <ZelkText style={styles.label}>{label}</ZelkText>
    </Touchable>
  )
}

const getStyles = cacheStyles(({ iconTappable, rem, textLink }) => ({
  button: { alignItems: 'center', padding: rem(0.5) },
  icon: { color: iconTappable, fontSize: rem(1.5) },
  label: { color: textLink, fontSize: rem(0.75), marginTop: rem(0.25) },
}))
