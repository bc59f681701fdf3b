import type { ZelkAccount } from '../../../core-shim/types/account'
import { asMaybePasswordError } from '../../../core-shim/types/errors'
import { describeLockOut } from '../../../login-ui/lib/index'
import { strings } from '../../locales/strings'

/** What to say unless this is the account's PIN. After some wrong ones, even the right one has to wait. */
export async function refusePin(account: ZelkAccount, pin: string): Promise<{ message: string; lockedUntil: number } | undefined> {
  const incorrect = { message: strings.incorrect_pin, lockedUntil: 0 }
  if (pin.length < 4) return incorrect // who forgot to type it has made no guess
  try {
    return (await account.checkPin(pin)) ? undefined : incorrect
  } catch (error) {
    const wait = asMaybePasswordError(error)?.wait
    if (wait == null) throw error
    return { message: describeLockOut(wait), lockedUntil: Date.now() + 1000 * wait }
  }
}
