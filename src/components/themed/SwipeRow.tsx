import { useImperativeHandle, useState } from 'react'
import type { ReactNode, Ref } from 'react'
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedReaction, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import type { SharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

import { useFollowFinger } from './useFollowFinger'

/** Where a row is moved to. An armed one does what that side stands for when it is let go. */
export type SwipeState = 'closed' | 'left' | 'right' | 'armedLeft' | 'armedRight'

export interface SwipeRowRef {
  close: () => void
  openLeft: () => void
}

interface Props {
  ref?: Ref<SwipeRowRef>
  /** In a browser a drag ends with a click, which the row has to ignore. */
  children: (state: SwipeState, isDragged: boolean) => ReactNode
  /** What lies behind the row, drawn only while it is moved. */
  renderHidden: (state: SwipeState) => ReactNode
  /** How far the row stays open; 0 keeps that side shut. */
  leftDistance?: number
  rightDistance?: number
  /** A swipe across the whole row. */
  onSwipeLeft?: () => void
  onSwipeRight?: () => void
}

const running = { duration: 200 }

/** From there an iPhone's user drags the whole scene away. A row that can't follow to the right would only hold it back. */
const leftEdge = Platform.OS === 'ios' ? 50 : 0

/** Where the open row is. It stands for the row. */
let openRow: SharedValue<number> | undefined

function slideBack(x: SharedValue<number>): void {
  x.set(withTiming(0, running)) // also one that hasn't moved yet, since it may be about to
}

/** Of all rows, one at most is open. */
export function closeSwipedRow(next?: SharedValue<number>): void {
  if (openRow != null && openRow !== next) slideBack(openRow)
  openRow = next
}

/** The row under the finger that came down last. */
let touchedRow: SharedValue<number> | undefined

/** For the view around the rows: a touch anywhere but on the open row closes that. It never takes the touch. */
export function closeSwipedRowBeside(): boolean {
  touchedRow = undefined
  // the row hears of the touch after this
  setTimeout(() => closeSwipedRow(touchedRow))
  return false
}

/** A row that slides aside, to buttons behind it or all the way. */
export function SwipeRow({ ref, children, renderHidden, leftDistance = 0, rightDistance = 0, onSwipeLeft, onSwipeRight }: Props) {
  const { width } = useWindowDimensions()
  const x = useSharedValue(0)
  const phase = useSharedValue<SwipeState>('closed')
  const [state, setState] = useState<SwipeState>('closed')
  const [isDragged, setDragged] = useState(false)

  const swipesLeft = onSwipeLeft != null
  const swipesRight = onSwipeRight != null
  const farthestLeft = swipesLeft ? width : leftDistance
  const farthestRight = swipesRight ? width : rightDistance
  const { touch, follow } = useFollowFinger(x, -farthestLeft, farthestRight)

  const close = () => slideBack(x)
  function startDrag(): void {
    closeSwipedRow(x)
    setDragged(true)
  }
  function noteTouch(): boolean {
    touchedRow = x
    return false
  }
  const endDrag = () => void setTimeout(() => setDragged(false))
  function openLeft(): void {
    closeSwipedRow(x)
    x.set(withTiming(-leftDistance, running))
  }
  function finish(side: SwipeState): void {
    close()
    if (side === 'armedLeft') onSwipeLeft?.()
    else onSwipeRight?.()
  }
  useImperativeHandle(ref, () => ({ close, openLeft }))

  useAnimatedReaction(
    () => x.get(),
    (moved) => {
      const before = phase.get()
      const way = Math.abs(moved) / width
      const armed = moved > 0 ? 'armedRight' : 'armedLeft'
      const isArmed = (moved > 0 ? swipesRight : swipesLeft) && (way > 0.35 || (way >= 0.15 && before === armed))
      const next = moved === 0 ? 'closed' : isArmed ? armed : moved > 0 ? 'right' : 'left'
      if (next === before) return
      phase.set(next)
      scheduleOnRN(setState, next)
    },
  )

  const pan = Gesture.Pan()
    .activeOffsetX([-5, 5])
    .failOffsetY([-10, 10])
    .hitSlop({ left: farthestRight === 0 ? -leftEdge : 0 })
    .onBegin(touch)
    .onStart((event) => {
      follow(event)
      scheduleOnRN(startDrag)
    })
    .onUpdate(follow)
    .onEnd((event, success) => {
      scheduleOnRN(endDrag)
      if (!success) {
        // the phone took the finger over, as for its own way back
        x.set(withTiming(0, running))
        return
      }
      const side = phase.get()
      if (side === 'armedLeft' || side === 'armedRight') {
        const end = side === 'armedLeft' ? -width : width
        x.set(withTiming(end, running, (finished) => finished && scheduleOnRN(finish, side)))
        return
      }
      const aim = x.get() + 0.05 * event.velocityX
      const opensLeft = leftDistance > 0 && aim < -leftDistance / 2
      const opensRight = rightDistance > 0 && aim > rightDistance / 2
      x.set(withTiming(opensLeft ? -leftDistance : opensRight ? rightDistance : 0, running))
    })

  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }] }))
  return (
    <View style={styles.row} onStartShouldSetResponderCapture={noteTouch}>
      {state === 'closed' ? null : <View style={StyleSheet.absoluteFill}>{renderHidden(state)}</View>}
      <GestureDetector gesture={pan} touchAction="pan-y">
        <Animated.View style={moved}>{children(state, isDragged)}</Animated.View>
      </GestureDetector>
    </View>
  )
}

const styles = StyleSheet.create({ row: { overflow: 'hidden' } })
