/*
 * Picks the core's login call by the type of the attempt, password or PIN, and leaves a refusal to
 * the caller as a rejection.
 */
import type { ZelkAccount } from '../../../../core-shim/types/account'
import type { ZelkAccountOptions, ZelkContext } from '../../../../core-shim/types/context'
import type { LoginAttempt } from '../../types'

export const attemptLogin = (context: ZelkContext, attempt: LoginAttempt, options: ZelkAccountOptions): Promise<ZelkAccount> =>
  attempt.type === 'password'
    ? context.loginWithPassword(attempt.username, attempt.password, options)
    : context.loginWithPIN(attempt.username, attempt.pin, options)
