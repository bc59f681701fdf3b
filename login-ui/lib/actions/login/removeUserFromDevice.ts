import type { ZelkContext } from '../../../../core-shim/types/context'
import { forgetRecentUser } from '../../helpers/recentUsers'
import { forgetTouchUser } from '../../helpers/touchId'

/** Forgets all that this device holds of a user. The login key goes first: should that fail, the user is still listed, to be removed again. */
export async function removeUserFromDevice(context: ZelkContext, username: string): Promise<void> {
  await forgetTouchUser(username)
  await context.deleteLocalAccount(username)
  await forgetRecentUser(username)
}
