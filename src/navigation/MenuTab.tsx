/*
 * Draws one button per tab and lights up the one at the navigator's current index. A press calls
 * the tab's own `open`, not the navigator, and the new highlight comes back through `state`.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import type { Tab } from './scenes'
import { Touchable } from '../../ui-kit/Touchable'
import { ZelkText } from '../components/themed/ZelkText'
import { cacheStyles, useTheme } from '../theme/themeContext'

interface Props extends Pick<BottomTabBarProps, 'state'> {
  tabs: Tab[]
}

/** The bar at the foot of the tabs. */
export function MenuTab({ state, tabs }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  // Pads the bar by the bottom inset, so the labels stay above the system's gesture area.
  const { bottom } = useSafeAreaInsets()
  return (
    <View role="tablist" style={[styles.bar, { paddingBottom: bottom }]}>
      {tabs.map(({ key, title, renderIcon, open }, i) => {
        // Matches by position, so `tabs` must have the order in which the navigator's screens were
        // made: with `state.index` 1, the second tab is lit.
        const isCurrent = i === state.index
        const color = isCurrent ? theme.tabBarIconHighlighted : theme.tabBarIcon
        return (
          <Touchable key={key} aria-selected={isCurrent} role="tab" style={styles.tab} onPress={open}>
            <View style={styles.icon}>{renderIcon(color, theme.rem(1.25))}</View>
            <ZelkText style={[styles.label, { color }]}>{title}</ZelkText>
          </Touchable>
        )
      })}
    </View>
  )
}

const getStyles = cacheStyles(({ rem, tabBarBackground }) => ({
  bar: { backgroundColor: tabBarBackground, flexDirection: 'row' },
  tab: { alignItems: 'center', flex: 1, paddingVertical: rem(0.75) },
  // before its font has come, too
  icon: { height: rem(1.25) },
  label: { fontSize: rem(0.75), marginTop: rem(0.25) },
}))
