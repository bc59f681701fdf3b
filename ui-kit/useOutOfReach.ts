import { useEffect, useRef } from 'react'
import type { View } from 'react-native'

import { modalFocus } from '../platform/modalFocus'

/** A keyboard passes over the view that takes this ref, while it is covered or out of sight. */
export function useOutOfReach(isOut: boolean) {
  const view = useRef<View>(null)
  useEffect(() => (isOut && view.current != null ? modalFocus.keepOut(view.current) : undefined), [isOut])
  return view
}
