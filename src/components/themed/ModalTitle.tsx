import { useContext } from 'react'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'

import { ModalTitleId } from '../../../ui-kit/overlay/ModalTitleId'
import { remToPadding } from '../../../ui-kit/sides'
import type { SidesInput } from '../../../ui-kit/sides'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  children: ReactNode
  center?: boolean
  icon?: ReactNode
  paddingRem?: SidesInput
}

export function ModalTitle({ children, center = false, icon, paddingRem }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const padding = remToPadding(paddingRem, 0, theme.rem)
  return (
    <View style={styles.row}>
      {icon == null ? null : <View style={styles.icon}>{icon}</View>}
      <Text nativeID={useContext(ModalTitleId)} role="heading" style={[styles.text, center && styles.center, padding]}>
        {children}
      </Text>
    </View>
  )
}

const getStyles = cacheStyles(({ rem, fontFaceMedium, primaryText }) => ({
  row: { alignItems: 'center', flexDirection: 'row', margin: rem(0.5) },
  icon: { marginRight: rem(0.5) },
  text: { color: primaryText, flexShrink: 1, minWidth: 0, fontFamily: fontFaceMedium, fontSize: rem(1.2), margin: rem(0.5) },
  center: { flexGrow: 1, textAlign: 'center' },
}))
