import type { ReactNode } from 'react'
import { Text } from 'react-native'

import { remToPadding } from '../../../ui-kit/sides'
import type { SidesInput } from '../../../ui-kit/sides'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  children: ReactNode
  isWarning?: boolean
  paddingRem?: SidesInput
}

export function ModalMessage({ children, isWarning = false, paddingRem }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return <Text style={[styles.text, isWarning && styles.warning, remToPadding(paddingRem, 0, theme.rem)]}>{children}</Text>
}

const getStyles = cacheStyles(({ rem, fontFaceDefault, primaryText, warningText }) => ({
  text: { color: primaryText, fontFamily: fontFaceDefault, fontSize: rem(1), margin: rem(0.5), textAlign: 'left' },
  warning: { color: warningText },
}))
