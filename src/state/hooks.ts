import { useDispatch as useAnyDispatch, useSelector as useAnySelector } from 'react-redux'

import type { RootState } from './rootReducer'
import type { Dispatch } from './thunk'

export const useDispatch = useAnyDispatch.withTypes<Dispatch>()
export const useSelector = useAnySelector.withTypes<RootState>()
