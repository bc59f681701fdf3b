import type { Middleware } from 'redux'

import type { RootState } from '../rootReducer'

interface DevTools {
  send(action: { type: string }, state: object): void
}
declare global {
  var __REDUX_DEVTOOLS_EXTENSION__: { connect(): DevTools } | undefined
}

/** Mirrors plain actions to a developer's Redux DevTools, without the live objects and keys of the core. */
export const devTools: Middleware<object, RootState> = ({ getState }) => {
  const tools = globalThis.__REDUX_DEVTOOLS_EXTENSION__?.connect()
  return (next) => (action) => {
    const result = next(action)
    const { core, ...state } = getState()
    tools?.send({ type: (action as { type: string }).type }, state)
    return result
  }
}
