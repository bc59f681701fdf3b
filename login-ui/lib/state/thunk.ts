import type { ThunkDispatch } from 'redux-thunk'

import type { Action } from './Action'
import type { RootState } from './rootReducer'
import type { Imports } from '../types'

export type GetState = () => RootState
export type Dispatch = ThunkDispatch<RootState, Imports, Action>
export type ThunkAction<Result> = (dispatch: Dispatch, getState: GetState, imports: Imports) => Result
