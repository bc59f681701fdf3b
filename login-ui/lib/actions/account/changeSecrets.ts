import { showButtons } from '../../components/themed/showButtons'
import { strings } from '../../locales/strings'
import { getAccount } from '../../state/account'
import type { ThunkAction } from '../../state/thunk'
import { completeResecure } from '../login/login'

const tell = (title: string, message: string) => showButtons({ title, message, buttons: { ok: { label: strings.ok } } })

/** Sets the password of the form. Whoever had lost theirs goes on to a new PIN. */
export const changePassword =
  (): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { onComplete }) => {
    const { create, scene } = getState()
    await getAccount(getState()).changePassword(create.password ?? '')
    if (scene.currentScene === 'ResecurePasswordScene') {
      dispatch({ type: 'PASSWORD_CHANGED' })
      dispatch({ type: 'RESECURE_PIN' })
      return
    }
    await tell(strings.password_changed, strings.pwd_change_modal)
    onComplete()
  }

/** Sets the PIN of the form, the last step for whoever had lost their password. */
export const changePin =
  (): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { onComplete }) => {
    const { create, scene } = getState()
    await getAccount(getState()).changePin({ pin: create.pin })
    if (create.passwordChanged) await tell(strings.pswd_and_pin_changed, strings.change_pwd_body)
    else await tell(strings.pin_changed, strings.pin_successfully_changed)
    if (scene.currentScene === 'ResecurePinScene') await dispatch(completeResecure())
    else onComplete()
  }

/** Leaves a scene that works on an open account. */
export const complete =
  (): ThunkAction<void> =>
  (_dispatch, _getState, { onComplete }) =>
    onComplete()
