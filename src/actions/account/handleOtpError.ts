import type { OtpError } from '../../../core-shim/types/errors'
import { Actions } from '../../navigation/Actions'
import { OTP_REPAIR_SCENE } from '../../navigation/sceneKeys'
import type { ThunkAction } from '../../state/thunk'

/** The server no longer trusts this device. The user is told once in each login. */
export const handleOtpError =
  (otpError: OtpError): ThunkAction<void> =>
  (dispatch, getState) => {
    const { account, otpErrorShown } = getState().core
    if (!account.loggedIn || otpErrorShown) return
    dispatch({ type: 'OTP_ERROR_SHOWN' })
    Actions.push(OTP_REPAIR_SCENE, { otpError })
  }
