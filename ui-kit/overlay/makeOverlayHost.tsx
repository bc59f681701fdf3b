import { useRef, useState, useSyncExternalStore } from 'react'
import type { ReactElement, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { BlurTargetView } from '../../platform/BlurTargetView'
import { makeEvent, makeEvents } from '../events'
import { Barometer } from './Barometer'
import { BlurTarget } from './BlurTarget'
import { emptyLayout } from './guestLayout'
import type { OverlayBridge, OverlayEvents } from './OverlayBridge'

interface Guest {
  readonly key: string
  readonly element: ReactElement
  readonly clear: () => void
  readonly isModal?: boolean
}

export interface OverlayHostComponent {
  (props: { children?: ReactNode }): ReactElement
  /** Draws a guest above everything else; the promise settles as the guest settles its bridge. */
  readonly show: <Result = undefined>(render: (bridge: OverlayBridge<Result>) => ReactElement) => Promise<Result>
  /** Asks every open guest to close. */
  readonly clear: () => void
}

/**
 * Of phones: in a browser, `aria-modal` is enough. A view that gets it at times mustn't be `collapsable`: React Native would take all
 * that is inside out of the screen and back at each change, and the field with the focus would lose it.
 */
const outOfReach = { accessibilityElementsHidden: true, importantForAccessibility: 'no-hide-descendants' } as const

/** The guests belong to the host object: they outlive an unmount of the component. */
export function makeOverlayHost(): OverlayHostComponent {
  let guests: readonly Guest[] = []
  let nextKey = 0
  let clearing = false
  const [watchGuests, emitGuests] = makeEvent()

  const getGuests = () => guests
  function setGuests(next: readonly Guest[]): void {
    guests = next
    emitGuests()
  }

  function show<Result>(render: (bridge: OverlayBridge<Result>) => ReactElement): Promise<Result> {
    const key = `overlay${nextKey++}`
    const [subscribe, emit] = makeEvents<OverlayEvents>()
    let settled = false

    const on: typeof subscribe = (name, callback) => {
      // a guest that is drawn late still learns that it is over
      if (name === 'result' && settled) queueMicrotask(() => callback(undefined))
      return subscribe(name, callback)
    }
    const end = () => {
      settled = true
      emit('result', undefined)
    }

    const promise = new Promise<Result>((resolve, reject) => {
      const remove = () => setGuests(guests.filter((guest) => guest.key !== key))
      const cover = () => setGuests(guests.map((guest) => (guest.key === key ? { ...guest, isModal: true } : guest)))
      const element = render({ on, onResult: (callback) => on('result', callback), resolve, reject, remove, cover })
      setGuests([...guests, { key, element, clear: () => emit('clear', undefined) }])
    })
    promise.then(end, end)
    return promise
  }

  function clear(): void {
    if (clearing) return
    clearing = true
    const errors: unknown[] = []
    for (const guest of guests) {
      try {
        guest.clear()
      } catch (error) {
        errors.push(error)
      }
    }
    clearing = false
    if (errors.length > 0) throw errors[0]
  }

  function OverlayHost(props: { children?: ReactNode }) {
    const shown = useSyncExternalStore(watchGuests, getGuests, getGuests)
    const [layout, setLayout] = useState(emptyLayout)
    const blurTarget = useRef<View>(null)
    const front = shown.findLastIndex(({ isModal }) => isModal)
    return (
      <BlurTarget value={blurTarget}>
        <Barometer onLayout={setLayout} />
        <BlurTargetView ref={blurTarget} collapsable={false} style={styles.children} {...(front >= 0 && outOfReach)}>
          {props.children}
        </BlurTargetView>
        {shown.map(({ key, element }, index) => (
          <View key={key} collapsable={false} pointerEvents="box-none" style={[styles.guest, layout.offset, layout.padding]} {...(index < front && outOfReach)}>
            {element}
          </View>
        ))}
      </BlurTarget>
    )
  }
  return Object.assign(OverlayHost, { show, clear })
}

const styles = StyleSheet.create({
  children: { flex: 1 },
  guest: { position: 'absolute', flexDirection: 'row', justifyContent: 'center' },
})
