import { useEffect, useRef, useState } from 'react'
import type { RefObject } from 'react'
import type { View } from 'react-native'

import type { OverlayBridge } from './OverlayBridge'
import { modalFocus } from '../../platform/modalFocus'

/** Keeps the focus within a guest until it is settled; the view takes the ref and `tabIndex` -1. */
export function useModalFocus(bridge: OverlayBridge<never>): RefObject<View | null> {
  const view = useRef<View>(null)
  const [before] = useState(modalFocus.current)

  useEffect(() => {
    if (view.current == null) return
    const release = modalFocus.hold(view.current, before)
    const stopResult = bridge.onResult(release)
    return () => {
      stopResult()
      release()
    }
  }, [bridge, before])

  return view
}
