import type { Action } from './Action'
import type { PreviousUser } from '../types'

/** Who is saved on this device. */
export interface PreviousUsersState {
  userList: readonly PreviousUser[]
  usernameOnlyList: readonly string[]
  loaded: boolean
  /** The user to offer first. */
  startupUser?: PreviousUser
}

const initialState: PreviousUsersState = { userList: [], usernameOnlyList: [], loaded: false }

export const previousUsers = (state = initialState, action: Action): PreviousUsersState => (action.type === 'SET_PREVIOUS_USERS' ? action.data : state)
