import { waitForModals } from '../../../ui-kit/overlay/openModals'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { strings } from '../../locales/strings'
import { Actions, findScene } from '../../navigation/Actions'
import { EXCHANGE_SUCCESS_SCENE, RECOVER_PASSWORD } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import { getTotalFiatAmountFromExchangeRates } from '../../state/selectors/fiatTotal'
import { setPasswordRecoveryRemindersAsync } from '../../state/settings/syncedSettings'
import type { GetState, ThunkAction } from '../../state/thunk'

/** The payout of an exchange comes in while its success is told. */
const isExchanging = (getState: GetState) => getState().cryptoExchange.shiftPendingTransaction || findScene(EXCHANGE_SUCCESS_SCENE)?.isInFront() === true

const levels = [20, 200, 2000, 20000, 200000] as const

const offerRecovery = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  await waitForModals()
  if (!isHere() || isExchanging(getState)) return
  const { passwordRecoveryRemindersShown } = getState().ui.settings
  const level = levels.find((each) => !passwordRecoveryRemindersShown[each])
  if (account.recoveryKey != null || level == null || getTotalFiatAmountFromExchangeRates(getState(), 'iso:USD') < level) return

  dispatch({ type: 'UPDATE_SHOW_PASSWORD_RECOVERY_REMINDER_MODAL', data: level })
  setPasswordRecoveryRemindersAsync(account, level).catch(showError)
  const answer = await OverlayHost.show<'ok' | 'cancel' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ ok: { label: strings.password_recovery_reminder_modal_set_up }, cancel: { label: strings.password_check_check_later } }}
      message={strings.password_recovery_reminder_modal_message}
      title={strings.password_recovery_reminder_modal_title}
    />
  ))
  if (answer === 'ok' && isHere()) Actions.push(RECOVER_PASSWORD)
}

let isAsking = false

/** Offers password recovery to an account without it, once at each of these balances in US dollars. */
export const checkPasswordRecovery = (): ThunkAction<Promise<void>> => async (dispatch) => {
  if (isAsking) return // payments may come in a burst
  isAsking = true
  try {
    await dispatch(offerRecovery())
  } finally {
    isAsking = false
  }
}
