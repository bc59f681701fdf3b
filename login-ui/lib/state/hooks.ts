import { createContext } from 'react'
import { createDispatchHook, createSelectorHook } from 'react-redux'
import type { ReactReduxContextValue } from 'react-redux'

import type { Action } from './Action'
import type { RootState } from './rootReducer'
import type { Dispatch } from './thunk'

/** Apart from the host's own store, which lies around the login UI. */
export const StoreContext = createContext<ReactReduxContextValue<RootState, Action> | null>(null)

export const useDispatch = createDispatchHook(StoreContext).withTypes<Dispatch>()
export const useSelector = createSelectorHook(StoreContext).withTypes<RootState>()
