/*
 * Removes a user from this device, then reloads the previous users even when the removal failed,
 * which still rejects.
 */
import { removeUserFromDevice } from './removeUserFromDevice'
import type { ThunkAction } from '../../state/thunk'
import { getPreviousUsers } from '../startUp/getPreviousUsers'

export const deleteUserFromDevice =
  (username: string): ThunkAction<Promise<void>> =>
  async (dispatch, _getState, { context }) => {
    try {
      await removeUserFromDevice(context, username)
    } finally {
      await dispatch(getPreviousUsers())
    }
  }
