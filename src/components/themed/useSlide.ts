import { useEffect, useState } from 'react'
import { Platform } from 'react-native'
import { Gesture } from 'react-native-gesture-handler'
import { Easing, useAnimatedReaction, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { useFollowFinger } from './useFollowFinger'
import { useRested } from './useRested'

interface Options {
  /** The thumb's place before a slide; it is dragged towards 0. */
  start: number
  /** A release closer to 0 than this completes the slide. */
  completePoint: number
  enabled: boolean
  showSpinner: boolean
  reset: boolean
  onComplete: () => void
}

/** How many steps a keyboard or a screen reader takes for the whole way. */
const STEPS = 4

const isBrowser = Platform.OS === 'web'
const running = { duration: 500, easing: Easing.inOut(Easing.exp) }

/** The thumb of the slider: where it is, and what moves it. */
export function useSlide({ start, completePoint, enabled, showSpinner, reset, onComplete }: Options) {
  const x = useSharedValue(start)
  const { start: dragStart, touch, follow } = useFollowFinger(x, 0, start)
  // a slide counts once: the next one only after the thumb has been back at the start
  const armed = useSharedValue(true)
  const [steps, setSteps] = useState(0)

  useAnimatedReaction(
    () => x.get() >= start,
    (atStart, before) => {
      if (!atStart || before !== false) return
      armed.set(true)
      scheduleOnRN(setSteps, 0)
    },
  )

  function complete(): void {
    setSteps(STEPS)
    onComplete()
  }

  // once the caller has done its work, the slider is offered again
  useEffect(() => {
    if (reset || armed.get() || !showSpinner) x.set(withTiming(start, running))
  }, [armed, reset, showSpinner, start, x])

  const isRested = useRested()
  const lifted = useSharedValue(0)
  const pan = Gesture.Pan()
    .enabled(enabled && isRested)
    .onBegin(touch)
    .onUpdate(follow)
    .onEnd((event, success) => {
      if (success) follow(isBrowser ? { absoluteX: lifted.get() } : event)
      const atEnd = x.get() < completePoint
      if (success && atEnd && armed.get()) {
        armed.set(false)
        scheduleOnRN(complete)
        return
      }
      const stayedAtEnd = atEnd && dragStart.get() < completePoint
      if (armed.get() || !stayedAtEnd) x.set(withTiming(start, running))
    })

  // browsers leave a last move out of the end's event if it took the finger off the thumb, or back onto it
  if (isBrowser) {
    pan.onTouchesUp(({ changedTouches: [finger] }) => {
      'worklet'
      lifted.set(finger.absoluteX)
    })
  }

  function step(by: 1 | -1): void {
    const next = steps + by
    if (!enabled || next < 0 || next > STEPS) return
    x.set(withTiming(start * (1 - next / STEPS), { duration: 150 }))
    setSteps(next)
    if (next < STEPS || !armed.get()) return
    armed.set(false)
    complete()
  }

  /** Gives up a way begun in steps. */
  function leave(): void {
    if (steps > 0 && armed.get()) x.set(withTiming(start, running))
  }
  return { x, pan, percent: (100 * steps) / STEPS, step, leave }
}
