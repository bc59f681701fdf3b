import { useEffect, useEffectEvent } from 'react'

import { backButton } from '../../../platform/backButton'
import type { Action } from '../state/Action'
import { useDispatch } from '../state/hooks'

type Earlier = Extract<Action['type'], `NEW_ACCOUNT_${string}` | 'START_LANDING' | 'START_PASSWORD_LOGIN'>

/**
 * Leads back: to the earlier scene that an action names, or by a function of the caller's. For the header, and for the phone's or the browser's own
 * back button, which leaves the app where there is no way back.
 */
export function useBack(way: Earlier | (() => void) | undefined): () => void {
  const dispatch = useDispatch()
  function goBack(): void {
    if (typeof way === 'function') way()
    else if (way != null) dispatch({ type: way })
  }
  const handlePress = useEffectEvent(goBack)
  const hasWay = way != null
  useEffect(() => {
    if (!hasWay) return
    return backButton.watch((byKey) => {
      if (!byKey) handlePress()
      return !byKey
    })
  }, [hasWay])
  return goBack
}

/** For a scene that must not be left before its end: the phone's back button does nothing there. */
export const useNoBack = () => void useBack(stay)
const stay = () => {}
