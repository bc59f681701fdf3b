/*
 * Ties thunks to this app's state and actions; undefined means that they get no extra argument.
 */
import type { ThunkDispatch } from 'redux-thunk'

import type { Action } from './Action'
import type { RootState } from './rootReducer'

export type GetState = () => RootState
export type Dispatch = ThunkDispatch<RootState, undefined, Action>
export type ThunkAction<Result> = (dispatch: Dispatch, getState: GetState) => Result
