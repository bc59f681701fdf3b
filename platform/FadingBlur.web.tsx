import { useEffect, useRef } from 'react'
import { Animated, StyleSheet } from 'react-native'
import type { View } from 'react-native'

import type { FadingBlurProps } from './FadingBlur.types'

const blur = (share: number) => `blur(${10 * share}px)`

/** Blurs the scene itself: what lies below a modal would be blurred anew for each frame on top of it, and slow down typing. */
export function FadingBlur({ opacity, target, type }: FadingBlurProps) {
  const view = useRef<View>(null)
  useEffect(() => {
    const own = view.current as unknown as HTMLElement
    const scene = target?.current as unknown as HTMLElement | null | undefined
    // over another modal
    if (scene == null || scene.style.filter !== '') {
      own.style.setProperty('backdrop-filter', blur(1))
      return
    }
    const show = (share: number) => scene.style.setProperty('filter', blur(share))
    show(0)
    const listener = opacity.addListener(({ value }) => show(value))
    return () => {
      opacity.removeListener(listener)
      scene.style.removeProperty('filter')
    }
  }, [opacity, target])
  return (
    <Animated.View
      ref={view}
      style={[StyleSheet.absoluteFill, { backgroundColor: type === 'light' ? 'rgba(249, 249, 249, 0.4)' : 'rgba(25, 25, 25, 0.4)', opacity }]}
    />
  )
}
