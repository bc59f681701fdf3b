import { logEvent } from '../../helpers/logEvent'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Goes on to the password when the name is free. */
export const checkUsernameForAvailabilty =
  (username: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { context }) => {
    try {
      const isFree = await context.usernameAvailable(username)
      // the user may have gone back or typed on meanwhile
      const { create, scene } = getState()
      if (scene.currentScene !== 'NewAccountUsernameScene' || create.username !== username) return
      logEvent(isFree ? 'Signup_Username_Available' : 'Signup_Username_Unavailable')
      dispatch({ type: 'CREATE_UPDATE_USERNAME', data: { username, error: isFree ? null : strings.username_exists_error } })
      if (isFree) dispatch({ type: 'NEW_ACCOUNT_PASSWORD' })
    } catch (error) {
      console.log(String(error))
    }
  }
