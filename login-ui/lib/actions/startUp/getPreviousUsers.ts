import { logAnd } from '../../helpers/logAnd'
import { loadRecentUsers } from '../../helpers/recentUsers'
import { getTouchUsers } from '../../helpers/touchId'
import type { ThunkAction } from '../../state/thunk'
import type { PreviousUser } from '../../types'

/** Loads the users that are saved on this device, the last to log in first. */
export const getPreviousUsers =
  (): ThunkAction<Promise<void>> =>
  async (dispatch, _getState, { context, username }) => {
    const [recentUsers, touchUsers] = await Promise.all([loadRecentUsers(), getTouchUsers().catch(logAnd<string[]>([]))])
    const rank = (name: string) => (recentUsers.includes(name) ? recentUsers.indexOf(name) : recentUsers.length)
    const localUsers = [...context.localUsers].sort(
      (a, b) => rank(a.username) - rank(b.username) || Number(b.lastLogin ?? 0) - Number(a.lastLogin ?? 0) || (a.username < b.username ? -1 : 1),
    )
    const userList = await Promise.all(
      localUsers.map(async ({ keyLoginEnabled, username }): Promise<PreviousUser> => ({
        username,
        pinEnabled: await context.pinLoginEnabled(username).catch(logAnd(false)),
        touchEnabled: keyLoginEnabled && touchUsers.includes(username),
      })),
    )
    const startupUser = userList.find((user) => user.username === username) ?? userList[0]
    dispatch({ type: 'SET_PREVIOUS_USERS', data: { userList, usernameOnlyList: userList.map((user) => user.username), loaded: true, startupUser } })
  }
