import Ionicons from '@expo/vector-icons/Ionicons'

import { getPaddingSpacingStyles } from './spacing'
import { ZelkText } from './ZelkText'
import type { SidesInput } from '../../../ui-kit/sides'
import { Touchable } from '../../../ui-kit/Touchable'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  text: string
  paddingRem?: SidesInput
  onPress?: () => void
}

export function RightChevronButton({ text, paddingRem, onPress }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <Touchable style={[styles.row, getPaddingSpacingStyles(paddingRem, theme.rem)]} onPress={onPress}>
      <ZelkText style={styles.text}>{text}</ZelkText>
      <Ionicons aria-hidden name="chevron-forward" style={styles.icon} />
    </Touchable>
  )
}

const getStyles = cacheStyles((theme) => ({
  row: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, marginRight: theme.rem(1.25) },
  text: { flexShrink: 1, fontWeight: '600', marginRight: theme.rem(0.75) },
  icon: { color: theme.iconTappable, fontSize: theme.rem(1.5) },
}))
