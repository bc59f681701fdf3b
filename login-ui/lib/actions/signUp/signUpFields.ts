import { sprintf } from 'sprintf-js'

import { loadModule } from '../../../../ui-kit/loadModule'
import { logAnd } from '../../helpers/logAnd'
import { logEvent } from '../../helpers/logEvent'
import { snooze } from '../../helpers/snooze'
import { loadDateLocale } from '../../locales/loadDateLocale'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

export const validateUsername =
  (username: string): ThunkAction<void> =>
  (dispatch) => {
    // to the core, blanks alone are no name
    let error: string | null = username.length < 3 || username.trim() === '' ? strings.username_3_characters_error : null
    if (/[^ -~]/.test(username)) error = strings.username_ascii_error
    dispatch({ type: 'CREATE_UPDATE_USERNAME', data: { username, error } })
  }

/** Goes on to the password when the name is free. */
export const checkUsernameForAvailabilty =
  (username: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { context }) => {
    try {
      const isFree = await context.usernameAvailable(username)
      // the user may have gone back or typed on meanwhile
      const { create, scene } = getState()
      if (scene.currentScene !== 'NewAccountUsernameScene' || create.username !== username) return
      logEvent(isFree ? 'Signup_Username_Available' : 'Signup_Username_Unavailable')
      dispatch({ type: 'CREATE_UPDATE_USERNAME', data: { username, error: isFree ? null : strings.username_exists_error } })
      if (isFree) dispatch({ type: 'NEW_ACCOUNT_PASSWORD' })
    } catch (error) {
      console.log(String(error))
    }
  }

/** The estimate of a password, with the word lists that it needs. A password does without, where they can't be had. */
export const loadEstimate = () =>
  loadModule(async () => {
    const [{ estimateStrength }, locale] = await Promise.all([import('../../helpers/estimateStrength'), loadDateLocale()])
    return (password: string) => estimateStrength(password, locale)
  }).catch(logAnd(undefined))

/** Tests the password at once; how long it would last follows as soon as it is worked out. */
export const validatePassword =
  (password: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState, { context }) => {
    const passwordStatus = context.checkPasswordRules(password)
    const error = passwordStatus.passed ? null : strings.password_error
    const update = (passwordCheckString: string) => dispatch({ type: 'AUTH_UPDATE_PASSWORD', data: { password, passwordStatus, passwordCheckString, error } })

    update(getState().passwordStatus?.secondsToCrack ?? '')
    // the estimate takes longer than a quick typist leaves between two keys
    await snooze(200)
    if (getState().create.password !== password) return
    const estimate = await loadEstimate()
    if (estimate == null || getState().create.password !== password) return
    const { crackTime, score } = estimate(password)
    update(sprintf(strings.it_would_take_xx_to_crack, crackTime) + (score < 3 ? strings.recommend_choosing_a_stronger : ''))
  }

export const validateConfirmPassword =
  (password: string): ThunkAction<void> =>
  (dispatch, getState) => {
    const error = password === getState().create.password ? null : strings.confirm_password_error
    dispatch({ type: 'AUTH_UPDATE_CONFIRM_PASSWORD', data: { password, error } })
  }

export const validatePin =
  (pin: string): ThunkAction<void> =>
  (dispatch) => {
    if (pin.length > 4) return
    dispatch({ type: 'CREATE_UPDATE_PIN', data: { pin, error: pin.length === 4 ? null : strings.four_digit_pin_error } })
  }
