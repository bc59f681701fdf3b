import type { PreviousUser, Touch } from '../types'

/** Whether a user can log in here without a password. */
export const usesPinScene = (user: PreviousUser | undefined, touch: Touch): boolean =>
  user != null && (user.pinEnabled || (user.touchEnabled && touch !== false))
