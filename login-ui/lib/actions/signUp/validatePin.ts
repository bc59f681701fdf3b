import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

export const validatePin =
  (pin: string): ThunkAction<void> =>
  (dispatch) => {
    if (pin.length > 4) return
    dispatch({ type: 'CREATE_UPDATE_PIN', data: { pin, error: pin.length === 4 ? null : strings.four_digit_pin_error } })
  }
