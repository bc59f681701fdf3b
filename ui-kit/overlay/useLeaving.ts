import { useEffect, useState } from 'react'

import type { OverlayBridge } from './OverlayBridge'

/** True once a guest is settled. What is pressed while it slides away would happen twice. */
export function useLeaving(bridge: OverlayBridge<never>): boolean {
  const [leaving, setLeaving] = useState(false)
  useEffect(() => bridge.onResult(() => setLeaving(true)), [bridge])
  return leaving
}
