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
    // the server may answer after the login
    if (messages.length === 0 || getState().login.loginSuccess) return
    const { SecurityAlertsModal } = await import('../../components/modals/SecurityAlertsModal')
    const selectUser = (username: string) => dispatch({ type: 'AUTH_UPDATE_USERNAME', data: username })
    void OverlayHost.show((bridge) => <SecurityAlertsModal bridge={bridge} messages={Object.fromEntries(messages)} selectUser={selectUser} />)
  }
