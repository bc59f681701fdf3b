import type { Reducer } from 'redux'

import type { Action } from './Action'

/** A reducer whose whole state starts anew on logout. What it's made of never sees the logout. */
export const resetOnLogout =
  <State, Preloaded>(reducer: Reducer<State, Action, Preloaded>): Reducer<State, Action, Preloaded> =>
  (state, action) =>
    action.type === 'LOGOUT' ? reducer(undefined, { type: 'DUMMY_ACTION_PLEASE_IGNORE' }) : reducer(state, action)
