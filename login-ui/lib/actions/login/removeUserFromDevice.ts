import type { ZelkContext } from '../../../../core-shim/types/context'
import { forgetRecentUser } from '../../helpers/recentUsers'
import { forgetTouchUser } from '../../helpers/touchId'

/** Forgets all that this device holds of a user. */
export async function removeUserFromDevice(context: ZelkContext, username: string): Promise<void> {
  await context.deleteLocalAccount(username)
  await forgetTouchUser(username)
  await forgetRecentUser(username)
}
