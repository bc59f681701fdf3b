import { useDispatch as useAnyDispatch, useSelector as useAnySelector, useStore as useAnyStore } from 'react-redux'

import type { makeStore } from './makeStore'
import type { RootState } from './rootReducer'
import type { Dispatch } from './thunk'

export const useDispatch = useAnyDispatch.withTypes<Dispatch>()
export const useSelector = useAnySelector.withTypes<RootState>()
/** For listeners that must not draw anything anew. */
export const useStore = useAnyStore.withTypes<ReturnType<typeof makeStore>>()
