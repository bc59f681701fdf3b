/*
 * Holds the device permissions, all denied at first; an update may name just some of them and
 * leaves the others alone.
 */
import type { Action } from './Action'
import type { PermissionsState } from './types/permissions'
import { update } from './update'

export const initialState: PermissionsState = { camera: 'denied', contacts: 'denied', location: 'denied' }

export function permissions(state = initialState, action: Action): PermissionsState {
  return action.type === 'PERMISSIONS/UPDATE' ? update(state, action.data) : state
}
