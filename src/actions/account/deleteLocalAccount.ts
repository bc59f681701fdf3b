import { removeUserFromDevice } from '../../../login-ui/lib/index'
import { showError } from '../../components/themed/showError'
import type { ThunkAction } from '../../state/thunk'

/** This device forgets a user. */
export const deleteLocalAccount =
  (username: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) =>
    await removeUserFromDevice(getState().core.context, username).catch(showError)
