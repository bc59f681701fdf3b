import { useEffect, useEffectEvent } from 'react'

import { coreLoading } from './loadCore'
import type { ZelkCoreBridgeProps } from '../types/root'

/** Loads the wallet core once and hands over its root. Every failure on the way reaches `onError`. */
export function ZelkCoreBridge(props: ZelkCoreBridgeProps) {
  const onLoad = useEffectEvent(props.onLoad)
  const onError = useEffectEvent(props.onError)

  useEffect(() => {
    let mounted = true
    coreLoading.then(({ zelkCoreRoot }) => (mounted ? onLoad({}, zelkCoreRoot) : undefined)).catch((error) => (mounted ? onError(error) : undefined))
    return () => {
      mounted = false
    }
  }, [])

  return null
}
