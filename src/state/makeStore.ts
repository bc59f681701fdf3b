import { applyMiddleware, legacy_createStore as createStore } from 'redux'
import type { Middleware } from 'redux'
import { thunk } from 'redux-thunk'

import { errorAlert } from './middleware/errorAlert'
import { perfLogger } from './middleware/perfLogger'
import { rootReducer } from './rootReducer'
import type { Dispatch } from './thunk'
import { EnvConfig } from '../helpers/EnvConfig'

/** An empty store. Also what a thunk dispatches passes the whole chain. */
export function makeStore() {
  const middleware: Middleware[] = [errorAlert, thunk]
  if (EnvConfig.ENABLE_STORE_PERF_LOGGING) middleware.push(perfLogger)
  return createStore(rootReducer, applyMiddleware<Dispatch>(...middleware))
}
