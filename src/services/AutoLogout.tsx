import { useEffect } from 'react'
import { AppState } from 'react-native'

import { logoutRequest } from '../actions/account/logoutRequest'
import { useStore } from '../state/hooks'

/** Logs out whoever comes back after too long. */
export function AutoLogout() {
  const store = useStore()
  useEffect(() => {
    let appState = 'active'
    let timestamp = Date.now()
    const listener = AppState.addEventListener('change', (newState) => {
      console.log(`APP STATE CHANGED ${appState} -> ${newState}`)
      const { autoLogoutTimeInSeconds, loginStatus } = store.getState().ui.settings
      const isBack = appState === 'background' && newState === 'active'
      const secondsAway = (Date.now() - timestamp) / 1000
      if (isBack && loginStatus && autoLogoutTimeInSeconds > 0 && secondsAway > autoLogoutTimeInSeconds) store.dispatch(logoutRequest())
      timestamp = Date.now()
      appState = newState
    })
    return () => listener.remove()
  }, [store])
  return null
}
