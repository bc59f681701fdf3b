import type { ZelkAccount } from '../../../core-shim/types/account'
import { disableTouchId, enableTouchId } from '../../../login-ui/lib/index'
import { showError } from '../../components/themed/showError'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** The switch moves at once, and after a failure to where the core has it. */
export const togglePinLoginEnabled =
  (pinLoginEnabled: boolean): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const { context } = getState().core
    const show = (isOn: boolean) => void dispatch({ type: 'UI/SETTINGS/TOGGLE_PIN_LOGIN_ENABLED', data: { pinLoginEnabled: isOn } })
    show(pinLoginEnabled)
    try {
      await account.changePin({ enableLogin: pinLoginEnabled })
    } catch (error) {
      showError(error)
      const isEnabled = await context.pinLoginEnabled(account.username)
      if (isHere()) show(isEnabled)
    }
  }

/** The same for a finger or a face. */
export const updateTouchIdEnabled =
  (isTouchEnabled: boolean, account: ZelkAccount): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const show = (isOn: boolean) => void dispatch({ type: 'UI/SETTINGS/CHANGE_TOUCH_ID_SETTINGS', data: { isTouchEnabled: isOn } })
    show(isTouchEnabled)
    try {
      await (isTouchEnabled ? enableTouchId(account) : disableTouchId(account))
    } catch (error) {
      if (isHere()) show(!isTouchEnabled)
      throw error
    }
  }
