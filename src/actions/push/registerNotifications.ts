import { notif1, tellNotificationServer } from './notif1'
import { getActiveWalletCurrencyCodes } from '../../state/selectors/wallets'
import type { ThunkAction } from '../../state/thunk'

/** Tells the server which currencies concern the user. */
export const registerNotifications = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const currencyCodes = getActiveWalletCurrencyCodes(getState())
  const userId = encodeURIComponent(getState().core.account.rootLoginId)
  await tellNotificationServer(() => notif1.post(`user/notifications?userId=${userId}`, { currencyCodes }), 'Failed to register user for notifications.')
}
