import { useEffect, useEffectEvent, useState } from 'react'
import { Animated, Platform } from 'react-native'

import type { OverlayBridge } from './OverlayBridge'

interface Options {
  inMs: number
  outMs: number
  /** Counted from the end of the entry; 0 or less keeps the guest. */
  autoHideMs?: number
  /** Also called when the time is over. */
  onClear: () => void
}

/** A value that goes to 1 as a guest comes in and back to 0 as it leaves; then the guest removes itself. */
export function useGuestAnimation(bridge: OverlayBridge<never>, { inMs, outMs, autoHideMs = 0, onClear }: Options): Animated.Value {
  const [shown] = useState(() => new Animated.Value(0))

  const move = useEffectEvent((toValue: 0 | 1, then: () => void) => {
    Animated.timing(shown, { toValue, duration: toValue === 1 ? inMs : outMs, useNativeDriver: Platform.OS !== 'web' }).start(then)
  })
  const clear = useEffectEvent(() => onClear())
  const startTimer = useEffectEvent(() => (autoHideMs > 0 ? setTimeout(clear, autoHideMs) : undefined))

  useEffect(() => {
    let state: 'open' | 'leaving' | 'unmounted' = 'open'
    let timer: ReturnType<typeof startTimer>
    move(1, () => {
      if (state === 'open') timer = startTimer()
    })
    const stopClear = bridge.on('clear', () => {
      if (state === 'open') clear()
    })
    const stopResult = bridge.onResult(() => {
      state = 'leaving'
      clearTimeout(timer)
      move(0, bridge.remove)
    })
    return () => {
      // the exit can't go on without a host
      if (state === 'leaving') bridge.remove()
      state = 'unmounted'
      clearTimeout(timer)
      stopClear()
      stopResult()
    }
  }, [bridge])

  return shown
}
