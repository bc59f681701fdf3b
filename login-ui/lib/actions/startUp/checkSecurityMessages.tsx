import { loadModule } from '../../../../ui-kit/loadModule'
import { OverlayHost } from '../../components/themed/OverlayHost'
import type { ThunkAction } from '../../state/thunk'

/** Tells when somebody else wants to get into an account that is saved here. */
export const checkSecurityMessages =
  (): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { context }) => {
    const allMessages = Object.entries(await context.fetchLoginMessages())
    const messages = allMessages.filter(
      ([username, { otpResetPending, pendingVouchers }]) =>
        (otpResetPending || pendingVouchers.length > 0) && context.localUsers.some((user) => user.username === username && user.keyLoginEnabled),
    )
    if (messages.length === 0) return
    const { SecurityAlertsModal } = await loadModule(() => import('../../components/modals/SecurityAlertsModal'))
    // all this may take until after the login
    if (getState().login.loginSuccess) return
    const selectUser = (username: string) => dispatch({ type: 'AUTH_UPDATE_USERNAME', data: username })
    void OverlayHost.show((bridge) => <SecurityAlertsModal bridge={bridge} messages={Object.fromEntries(messages)} selectUser={selectUser} />)
  }
