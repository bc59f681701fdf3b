import { useEffect, useRef, useState } from 'react'
import { Dimensions, LayoutAnimation, StyleSheet, View } from 'react-native'
import type { LayoutRectangle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useWindowFrame } from '../../platform/windowFrame'
import { watchKeyboard } from '../watchKeyboard'
import { findGuestLayout } from './guestLayout'
import type { GuestLayout } from './guestLayout'

/** Finds out where a host's guests may be drawn. */
export function Barometer({ onLayout }: { onLayout: (layout: GuestLayout) => void }) {
  const view = useRef<View>(null)
  const lastLayout = useRef('')
  const [ownLayout, setOwnLayout] = useState<LayoutRectangle>()
  const [keyboardHeight, setKeyboardHeight] = useState(0)
  // Android's own measures of the window leave out some of the system's bars, which the app draws behind
  const window = useWindowFrame()
  const { top, right, bottom, left } = useSafeAreaInsets()

  useEffect(
    () =>
      watchKeyboard((height, duration) => {
        if (duration > 0) LayoutAnimation.configureNext({ duration, update: { duration, type: 'keyboard' } })
        setKeyboardHeight(height)
      }),
    [],
  )

  useEffect(() => {
    if (ownLayout == null) return
    view.current?.measure((_left, _top, width, height, x, y) => {
      const layout = findGuestLayout({
        outer: [y, window.width - width - x, window.height - height - y, x],
        safeArea: [top, right, bottom, left],
        keyboardHeight,
        bottomGap: Dimensions.get('screen').height - height - y,
      })
      const text = JSON.stringify(layout)
      if (text === lastLayout.current) return
      lastLayout.current = text
      onLayout(layout)
    })
  }, [onLayout, ownLayout, keyboardHeight, window.width, window.height, top, right, bottom, left])

  return (
    <View
      ref={view}
      pointerEvents="none"
      style={StyleSheet.absoluteFill}
      testID="OverlayBarometer"
      onLayout={(event) => setOwnLayout(event.nativeEvent.layout)}
    />
  )
}
