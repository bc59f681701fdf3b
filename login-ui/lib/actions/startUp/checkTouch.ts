import { getSupportedBiometryType } from '../../helpers/touchId'
import type { ThunkAction } from '../../state/thunk'

export const checkTouch = (): ThunkAction<Promise<void>> => async (dispatch) => {
  dispatch({ type: 'SET_TOUCH', data: (await getSupportedBiometryType()) ?? false })
}
