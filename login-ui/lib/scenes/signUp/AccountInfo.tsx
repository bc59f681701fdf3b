import Feather from '@expo/vector-icons/Feather'
import { useState } from 'react'
import { View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { remToMargin } from '../../../../ui-kit/sides'
import type { SidesInput } from '../../../../ui-kit/sides'
import { Touchable } from '../../../../ui-kit/Touchable'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** What the owner of a new account must keep, shown on demand. */
export function AccountInfo({ marginRem, onOpen }: { marginRem?: SidesInput; onOpen?: () => void }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const create = useSelector((state) => state.create)
  // they leave the store before this scene leaves the screen
  const [{ password, pin, username }] = useState(create)
  const [isOpen, setOpen] = useState(false)
  // secrets stay out of the tree while the panel is closed
  const [isDrawn, setDrawn] = useState(false)
  const [labelWidth, setLabelWidth] = useState<number>()
  const fullHeight = useSharedValue(0)
  const progress = useSharedValue(0)
  const turn = useSharedValue(0)

  function handlePress(): void {
    setOpen(!isOpen)
    turn.set(withTiming(isOpen ? 0 : 180))
    if (isOpen) {
      progress.set(
        withTiming(0, undefined, (finished) => {
          if (finished) scheduleOnRN(setDrawn, false)
        }),
      )
    } else {
      setDrawn(true)
      progress.set(withSpring(1))
      onOpen?.()
    }
  }

  const radius = theme.rem(0.25)
  const lineWidth = theme.thinLineWidth
  const closedHeader = useAnimatedStyle(() => {
    const isClosed = progress.get() === 0
    const bottomRadius = isClosed ? radius : 0
    return { borderBottomLeftRadius: bottomRadius, borderBottomRightRadius: bottomRadius, borderBottomWidth: isClosed ? lineWidth : 0 }
  })
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get()}deg` }] }))
  const unfolded = useAnimatedStyle(() => ({ height: fullHeight.get() * progress.get() + 1, opacity: progress.get() === 0 ? 0 : 1 }))

  const rows = [
    [strings.username, username],
    [strings.password, password],
    [strings.pin, pin],
  ]
  return (
    <View style={remToMargin(marginRem, 0.5, theme.rem)}>
      <Touchable aria-expanded={isOpen} pressedStyle={null} onPress={handlePress}>
        <Animated.View style={[styles.header, closedHeader]}>
          <ZelkText minimumFontScale={0.6} style={styles.title}>
            {isOpen ? strings.hide_account_info : strings.show_account_info}
          </ZelkText>
          <Animated.View style={turned}>
            <Feather aria-hidden color={theme.iconTappable} name="chevron-down" size={theme.rem(1.5)} />
          </Animated.View>
        </Animated.View>
      </Touchable>
      <Animated.View style={[styles.panel, unfolded]}>
        {isDrawn ? (
          <View style={styles.rows} onLayout={({ nativeEvent }) => fullHeight.set(nativeEvent.layout.height)}>
            {rows.map(([label, value]) => (
              <View key={label} style={styles.row}>
                <ZelkText
                  disableFontScaling
                  numberOfLines={1}
                  style={[styles.label, { minWidth: labelWidth ?? '37.5%' }]}
                  onLayout={({ nativeEvent }) => setLabelWidth((widest = 0) => Math.max(widest, nativeEvent.layout.width))}
                >
                  {`${label}:`}
                </ZelkText>
                <ZelkText disableFontScaling numberOfLines={0} style={styles.value}>
                  {value}
                </ZelkText>
              </View>
            ))}
          </View>
        ) : null}
      </Animated.View>
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceBold, primaryText, rem, thinLineWidth }) => ({
  header: {
    alignItems: 'center',
    borderColor: primaryText,
    borderTopLeftRadius: rem(0.25),
    borderTopRightRadius: rem(0.25),
    borderWidth: thinLineWidth,
    flexDirection: 'row',
    padding: rem(0.5),
  },
  title: { flex: 1, fontFamily: fontFaceBold },
  panel: {
    borderBottomLeftRadius: rem(0.25),
    borderBottomRightRadius: rem(0.25),
    borderColor: primaryText,
    borderTopWidth: 0,
    borderWidth: thinLineWidth,
    overflow: 'hidden',
  },
  // measured at its natural height, whatever the panel's
  rows: { left: 0, padding: rem(0.5), paddingBottom: 0, position: 'absolute', right: 0, top: 0 },
  row: { flexDirection: 'row', marginBottom: rem(0.5) },
  label: { fontSize: rem(0.75), paddingRight: rem(0.25) },
  // without the 0 a browser lets a long word run out of the panel
  value: { flex: 1, fontSize: rem(0.75), minWidth: 0 },
}))
