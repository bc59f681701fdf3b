import { checkNotificationPermissions } from './checkNotificationPermissions'
import { checkSecurityMessages } from './checkSecurityMessages'
import { getPreviousUsers } from './getPreviousUsers'
import { getSupportedBiometryType } from '../../helpers/touchId'
import { usesPinScene } from '../../helpers/usesPinScene'
import type { ThunkAction } from '../../state/thunk'
import { launchPasswordRecovery } from '../recovery/launchPasswordRecovery'

/** Chooses the first scene. Only the device is asked on the way there, never a server. */
export const initializeLogin =
  (): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { customPermissionsFunction, recoveryKey }) => {
    const ready = Promise.all([dispatch(checkTouch()), dispatch(getPreviousUsers())])
    const askForPermissions = async () => (customPermissionsFunction == null ? dispatch(checkNotificationPermissions()) : customPermissionsFunction())
    dispatch(checkSecurityMessages()).catch((error: unknown) => console.log(String(error)))
    askForPermissions().catch((error: unknown) => console.log(String(error)))
    await ready
    if (getState().login.gotIn) return

    const {
      previousUsers: { startupUser },
      touch,
    } = getState()
    if (startupUser == null || recoveryKey != null) dispatch({ type: 'START_LANDING' })
    else dispatch({ type: usesPinScene(startupUser, touch) ? 'START_PIN_LOGIN' : 'START_PASSWORD_LOGIN' })
    if (recoveryKey != null) dispatch(launchPasswordRecovery(recoveryKey))
  }

const checkTouch = (): ThunkAction<Promise<void>> => async (dispatch) => {
  dispatch({ type: 'SET_TOUCH', data: (await getSupportedBiometryType()) ?? false })
}
