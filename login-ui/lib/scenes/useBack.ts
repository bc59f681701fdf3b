import { useEffect } from 'react'

import { backButton } from '../../../platform/backButton'
import type { Action } from '../state/Action'
import { useDispatch } from '../state/hooks'

type Earlier = Extract<Action['type'], `NEW_ACCOUNT_${string}` | 'START_LANDING' | 'START_PIN_LOGIN'>

/** Leads to the earlier scene that the action names: for the header, and for the phone's or the browser's own back button. */
export function useBack(type: Earlier | undefined): () => void {
  const dispatch = useDispatch()
  useEffect(() => {
    if (type == null) return
    return backButton.watch((byKey) => {
      if (!byKey) dispatch({ type })
      return !byKey
    })
  }, [dispatch, type])
  return () => {
    if (type != null) dispatch({ type })
  }
}
