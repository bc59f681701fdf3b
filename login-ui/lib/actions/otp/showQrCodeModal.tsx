import { Keyboard } from 'react-native'

import type { ZelkAccount } from '../../../../core-shim/types/account'
import { loadMenu } from '../../../../ui-kit/loadModule'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { logAnd } from '../../helpers/logAnd'
import { strings } from '../../locales/strings'
import { getAccount } from '../../state/account'
import type { ThunkAction } from '../../state/thunk'
import { completeLogin } from '../login/login'
import { removeUserFromDevice } from '../login/removeUserFromDevice'

/** Lets another device log this one in: with any account, or, where one was refused, with that one alone. */
export const showQrCodeModal =
  (): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { accountOptions, context }) => {
    Keyboard.dismiss()
    const { currentScene } = getState().scene
    const knownUsers = context.localUsers.map((user) => user.username)

    async function handleLogin(account: ZelkAccount): Promise<void> {
      if (currentScene === 'PasswordScene') return dispatch(completeLogin(account))
      const isRepair = currentScene === 'OtpRepairScene'
      const refusedId = isRepair ? getAccount(getState()).rootLoginId : getState().login.otpError?.loginId
      if (account.rootLoginId === refusedId) return dispatch(isRepair ? repairWith(account) : completeLogin(account))

      // whoever saw the code might have offered an account of their own
      showError(strings.otp_hero_scan)
      await account.logout()
      if (!knownUsers.includes(account.username)) await removeUserFromDevice(context, account.username)
    }
    const { QrCodeModal } = await loadMenu(() => import('../../components/modals/QrCodeModal'))
    if (getState().scene.currentScene !== currentScene) return
    void OverlayHost.show((bridge) => <QrCodeModal accountOptions={accountOptions} bridge={bridge} context={context} onLogin={handleLogin} />)
  }

/** The second login only brings the code that the open account lacks. */
const repairWith =
  (second: ZelkAccount): ThunkAction<Promise<void>> =>
  async (_dispatch, getState, { onComplete }) => {
    const { otpKey } = second
    await second.logout().catch(logAnd(undefined))
    if (otpKey != null) await getAccount(getState()).repairOtp(otpKey)
    onComplete()
  }
