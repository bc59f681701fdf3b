import Ionicons from '@expo/vector-icons/Ionicons'
import type { ReactNode } from 'react'
import { View } from 'react-native'

import { ClickableRow } from './ClickableRow'
import { ZelkText } from './ZelkText'
import type { SidesInput } from '../../../ui-kit/sides'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  icon?: ReactNode
  title: ReactNode
  subTitle?: ReactNode
  arrowTappable?: boolean
  underline?: boolean
  /** Natural widths instead of the full one, for the row and for the title in it. */
  autoWidth?: boolean
  autoWidthContent?: boolean
  marginRem?: SidesInput
  paddingRem?: SidesInput
  onPress?: () => void
}

/** A row of a list to pick from: icon, title, chevron. */
export function SelectableRow({ icon, title, subTitle, arrowTappable = false, autoWidth = false, autoWidthContent = autoWidth, ...rowProps }: Props) {
  const styles = getStyles(useTheme())
  return (
    <ClickableRow {...rowProps}>
      <View style={autoWidth ? styles.autoWidth : styles.fullWidth}>
        <View style={[styles.group, !autoWidthContent && styles.grow]}>
          {icon}
          <View style={autoWidthContent ? styles.autoTitle : styles.title}>
            <ZelkText>{title}</ZelkText>
            {subTitle == null ? null : (
              <ZelkText numberOfLines={2} style={styles.subTitle}>
                {subTitle}
              </ZelkText>
            )}
          </View>
        </View>
        <Ionicons aria-hidden name="chevron-forward-outline" style={[styles.arrow, arrowTappable && styles.tappable]} />
      </View>
    </ClickableRow>
  )
}

const getStyles = cacheStyles(({ deactivatedText, icon, iconTappable, rem }) => ({
  fullWidth: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', width: '100%' },
  autoWidth: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', maxWidth: '100%' },
  group: { alignItems: 'center', flexDirection: 'row', flexShrink: 1 },
  grow: { flexGrow: 1 },
  title: { flex: 1, marginLeft: rem(1.25) },
  autoTitle: { marginHorizontal: rem(0.75), maxWidth: '75%' },
  subTitle: { color: deactivatedText, fontSize: rem(0.75), marginTop: rem(0.25), maxWidth: '85%' },
  arrow: { color: icon, fontSize: rem(1.5), marginRight: -rem(0.5) },
  tappable: { color: iconTappable },
}))
