import type { ZelkContext } from '../../../core-shim/types/context'
import { makeStore } from '../state/makeStore'
import type { Imports } from '../types'

/** The store of a login screen, with the host's side of it. */
export function openLogin(context: ZelkContext, imports: Partial<Imports> = {}) {
  const onLogin = jest.fn()
  return { ...makeStore({ accountOptions: { pauseWallets: true }, context, onComplete: () => {}, onLogin, ...imports }), onLogin }
}
