import { ActivityIndicator, Image, Platform, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'

import { useSlide } from './useSlide'
import { ZelkText } from './ZelkText'
import { strings } from '../../locales/strings'
import type { Theme } from '../../theme/Theme'
import { cacheStyles, withTheme } from '../../theme/themeContext'

interface Props {
  theme: Theme
  /** Runs once for each completed slide. */
  onSlidingComplete: () => unknown
  disabled?: boolean
  /** Blocks the slider while the confirmed action runs; afterwards the thumb returns. */
  showSpinner?: boolean
  disabledText?: string
  /** Sends the thumb back to the start. */
  reset?: boolean
  completePoint?: number
  width?: number
  parentStyle?: StyleProp<ViewStyle>
}

/** Confirms what can't be undone: the thumb is dragged from the right end to the left. */
export function SliderComponent({ theme, onSlidingComplete, disabled = false, showSpinner = false, disabledText, reset = false, ...rest }: Props) {
  const { completePoint = 3, width = theme.confirmationSliderWidth, parentStyle } = rest
  const styles = getStyles(theme)
  const thumbWidth = theme.confirmationSliderThumbWidth
  const enabled = !disabled && !showSpinner
  const slide = useSlide({ start: width - thumbWidth, completePoint, enabled, showSpinner, reset, onComplete: onSlidingComplete })
  const fill = useAnimatedStyle(() => ({ width: slide.x.get() + thumbWidth }))
  const place = useAnimatedStyle(() => ({ transform: [{ translateX: slide.x.get() }] }))
  const slideText = strings.send_confirmation_slide_to_confirm
  const text = enabled ? slideText : disabledText || strings.select_exchange_amount_short

  const keys: { [key: string]: 1 | -1 } = { ArrowLeft: 1, ArrowUp: 1, ArrowRight: -1, ArrowDown: -1 }
  const webProps = {
    onBlur: slide.leave,
    onKeyDown(event: KeyboardEvent) {
      if (!(event.key in keys) || event.repeat) return
      event.preventDefault()
      slide.step(keys[event.key])
    },
  }
  return (
    <View style={[parentStyle, styles.parent]}>
      <View style={[styles.track, { width }]}>
        <Animated.View style={[styles.fill, fill]} />
        {showSpinner ? (
          <ActivityIndicator color={theme.iconTappable} style={styles.spinner} />
        ) : (
          <ZelkText aria-hidden numberOfLines={1} style={[styles.text, !enabled && styles.disabledText]}>
            {text}
          </ZelkText>
        )}
        <GestureDetector gesture={slide.pan} touchAction="pan-y">
          <Animated.View
            accessible
            accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
            accessibilityRole="adjustable" // phones' screen readers don't move what has the newer role="slider"
            aria-busy={showSpinner}
            aria-disabled={!enabled}
            aria-label={showSpinner ? slideText : text}
            aria-valuemax={100}
            aria-valuemin={0}
            aria-valuenow={slide.percent}
            style={[styles.thumb, !enabled && styles.disabledThumb, place]}
            tabIndex={0}
            onAccessibilityAction={(event) => slide.step(event.nativeEvent.actionName === 'increment' ? 1 : -1)}
            {...(Platform.OS === 'web' ? webProps : undefined)}
          >
            <Image source={theme.isDark ? arrow : lightArrow} style={styles.arrow} />
          </Animated.View>
        </GestureDetector>
      </View>
    </View>
  )
}

export const Slider = withTheme(SliderComponent)

const arrow = require('../../assets/slider/keyboard-arrow-left.png')
const lightArrow = require('../../assets/slider/keyboard-arrow-left_light.png')

const getStyles = cacheStyles((theme) => {
  const size = theme.confirmationSliderThumbWidth
  const pill = { borderRadius: size / 2, height: size } as const
  return {
    parent: { alignItems: 'center' },
    track: { ...pill, backgroundColor: theme.confirmationSlider, justifyContent: 'center', userSelect: 'none' },
    fill: { ...pill, backgroundColor: theme.confirmationSlider, left: 0, position: 'absolute', top: 0 },
    thumb: {
      ...pill,
      alignItems: 'center',
      backgroundColor: theme.confirmationSliderThumb,
      justifyContent: 'center',
      left: 0,
      position: 'absolute',
      top: 0,
      width: size,
    },
    disabledThumb: { backgroundColor: theme.confirmationThumbDeactivated },
    arrow: { height: 24, width: 24 },
    spinner: { left: 0, position: 'absolute', right: 0, top: theme.rem(1) },
    text: { color: theme.confirmationSliderText, fontSize: theme.rem(0.75), lineHeight: size, marginHorizontal: size, textAlign: 'center' },
    disabledText: { color: theme.confirmationSliderTextDeactivated },
  }
})
