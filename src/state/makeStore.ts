/*
 * Builds the Redux store around the root reducer; the environment and the build decide which
 * optional observers join the chain.
 */
import { applyMiddleware, legacy_createStore as createStore } from 'redux'
import type { Middleware } from 'redux'
import { thunk } from 'redux-thunk'

import { devTools } from './middleware/devTools'
import { errorAlert } from './middleware/errorAlert'
import { perfLogger } from './middleware/perfLogger'
import { rootReducer } from './rootReducer'
import type { Dispatch } from './thunk'
import { EnvConfig } from '../helpers/EnvConfig'

/** An empty store. Also what a thunk dispatches passes the whole chain. */
export function makeStore() {
  // errorAlert must stand before thunk: thunk answers a function without calling next, so whatever
  // follows it sees plain actions but no thunk's promise.
  const middleware: Middleware[] = [errorAlert, thunk]
  if (EnvConfig.ENABLE_STORE_PERF_LOGGING) middleware.push(perfLogger)
  if (__DEV__) middleware.push(devTools)
  return createStore(rootReducer, applyMiddleware<Dispatch>(...middleware))
}
