import { applyMiddleware, createStore } from 'redux'
import { withExtraArgument } from 'redux-thunk'

import { rootReducer } from './rootReducer'
import type { Dispatch } from './thunk'
import type { Imports } from '../types'

/** One for each public screen that is on show. */
export const makeStore = (imports: Imports) => createStore(rootReducer, undefined, applyMiddleware<Dispatch>(withExtraArgument(imports)))
