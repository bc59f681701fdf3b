import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import { validatePassword } from '../account/validatePassword'

/** Whoever knows the password may change how the account is protected. */
export const showUnlockSettingsModal = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { isHere } = holdAccount(getState)
  if ((await dispatch(validatePassword())) && isHere()) dispatch({ type: 'UI/SETTINGS/SET_SETTINGS_LOCK', data: false })
}
