import { useEffect, useRef, useState } from 'react'
import { Dimensions, Keyboard, Platform, StyleSheet, View, useWindowDimensions } from 'react-native'
import type { KeyboardEvent, LayoutRectangle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { findGuestLayout } from './guestLayout'
import type { GuestLayout } from './guestLayout'

const keyboardEvents = Platform.OS === 'android' ? (['keyboardDidShow', 'keyboardDidHide'] as const) : (['keyboardWillChangeFrame'] as const)

/** Finds out where a host's guests may be drawn. */
export function Barometer({ onLayout }: { onLayout: (layout: GuestLayout) => void }) {
  const view = useRef<View>(null)
  const lastLayout = useRef('')
  const [ownLayout, setOwnLayout] = useState<LayoutRectangle>()
  const [keyboardHeight, setKeyboardHeight] = useState(0)
  const window = useWindowDimensions()
  const { top, right, bottom, left } = useSafeAreaInsets()

  useEffect(() => {
    const listeners = keyboardEvents.map((name) =>
      Keyboard.addListener(name, (event: KeyboardEvent) => {
        const { screenY, height } = event.endCoordinates
        if (event.duration > 0) Keyboard.scheduleLayoutAnimation(event)
        setKeyboardHeight(Math.min(Dimensions.get('screen').height - screenY, height))
      }),
    )
    return () => listeners.forEach((listener) => listener.remove())
  }, [])

  useEffect(() => {
    if (ownLayout == null) return
    view.current?.measureInWindow((x, y, width, height) => {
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
