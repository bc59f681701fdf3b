/*
 * Compares the system's answers for two permissions with those in the store, at mount and each
 * time the app becomes active, and dispatches just the differences.
 */
import { useEffect } from 'react'
import { AppState } from 'react-native'

import { permissions } from '../../platform/permissions'
import { showError } from '../components/themed/showError'
import { useStore } from '../state/hooks'
import type { PermissionsState } from '../state/types/permissions'

const kinds = ['camera', 'contacts'] as const

/** The user may change permissions in the system's settings, so they are read again with every return to the app. */
export function PermissionsManager() {
  const store = useStore()
  useEffect(() => {
    async function checkPermissions() {
      const statuses = await Promise.all(kinds.map((kind) => permissions.check(kind)))
      // Read after the checks have answered, so the comparison uses the store as it is now and not
      // as it was before the wait.
      const known = store.getState().permissions
      // If the camera stays `denied` and contacts go from `denied` to `granted`, this gives `{
      // contacts: 'granted' }`.
      const changes: Partial<PermissionsState> = Object.fromEntries(
        kinds.map((kind, i) => [kind, statuses[i]] as const).filter(([kind, status]) => status !== known[kind]),
      )
      const isChanged = Object.keys(changes).length > 0
      console.log(isChanged ? 'Permissions updated' : 'Permissions unchanged')
      if (isChanged) store.dispatch({ type: 'PERMISSIONS/UPDATE', data: changes })
    }

    checkPermissions().catch(showError)
    const listener = AppState.addEventListener('change', (appState) => {
      console.log('State Change =>', appState)
      if (appState === 'active') checkPermissions().catch(showError)
    })
    return () => listener.remove()
  }, [store])
  return null
}
