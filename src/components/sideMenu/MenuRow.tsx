/*
 * Lays out a pressable row of the side menu: an icon column, a title of up to two lines, then the
 * children. Other Touchable props pass straight through; a `style` among them replaces the row's
 * own, as it is spread later.
 */
import { View } from 'react-native'

import { Touchable } from '../../../ui-kit/Touchable'
import type { TouchableProps } from '../../../ui-kit/Touchable'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { Fontello } from '../themed/Fontello'
import { ZelkText } from '../themed/ZelkText'

interface Props extends TouchableProps {
  iconName?: string
  title: string
}

export function MenuRow({ iconName, title, children, ...rest }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  // The icon's box keeps its width without an icon, so that titles line up.
  return (
    <Touchable style={styles.row} {...rest}>
      <>
        <View style={styles.icon}>{iconName == null ? null : <Fontello aria-hidden color={theme.iconTappable} name={iconName} size={theme.rem(1.5)} />}</View>
        <ZelkText numberOfLines={2} style={styles.title}>
          {title}
        </ZelkText>
        {children}
      </>
    </Touchable>
  )
}

/**
 * OtherUsers reckons its list's height from these 2.75 rem; change both together.
 */
const getStyles = cacheStyles(({ rem }) => ({
  row: { alignItems: 'center', flexDirection: 'row', flexGrow: 1, flexShrink: 1, height: rem(2.75) },
  icon: { alignItems: 'center', width: rem(3.25) },
  title: { flexShrink: 1, minWidth: 0, marginRight: rem(0.5) },
}))
