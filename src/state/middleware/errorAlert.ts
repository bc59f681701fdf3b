import type { Middleware } from 'redux'

import { showError } from '../../components/themed/showError'

/** Shows the user whatever an action or a thunk fails with. Who awaits a thunk still sees its failure. */
export const errorAlert: Middleware = () => (next) => (action) => {
  try {
    const result = next(action) as { then?: unknown } | undefined
    if (typeof result?.then === 'function') result.then(undefined, showError)
    return result
  } catch (error) {
    showError(error)
    return action
  }
}
