import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

export const validateConfirmPassword =
  (password: string): ThunkAction<void> =>
  (dispatch, getState) => {
    const error = password === getState().create.password ? null : strings.confirm_password_error
    dispatch({ type: 'AUTH_UPDATE_CONFIRM_PASSWORD', data: { password, error } })
  }
