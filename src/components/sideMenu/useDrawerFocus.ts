import { useEffect, useRef } from 'react'
import type { View } from 'react-native'

import { modalFocus } from '../../../platform/modalFocus'

/** Leads the focus into the drawer while it is open, and past it otherwise. The view takes the ref and `tabIndex` -1. */
export function useDrawerFocus(isOpen: boolean) {
  const view = useRef<View>(null)
  useEffect(() => {
    if (view.current == null) return
    return isOpen ? modalFocus.hold(view.current, modalFocus.current()) : modalFocus.keepOut(view.current)
  }, [isOpen])
  return view
}
