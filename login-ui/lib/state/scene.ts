import type { Action } from './Action'

const sceneOf = {
  NEW_ACCOUNT_WELCOME: 'NewAccountWelcomeScene',
  NEW_ACCOUNT_USERNAME: 'NewAccountUsernameScene',
  NEW_ACCOUNT_PASSWORD: 'NewAccountPasswordScene',
  NEW_ACCOUNT_PIN: 'NewAccountPinScene',
  NEW_ACCOUNT_TOS: 'NewAccountTosScene',
  NEW_ACCOUNT_WAIT: 'NewAccountWaitScene',
  NEW_ACCOUNT_REVIEW: 'NewAccountReviewScene',
  OTP_ERROR: 'OtpScene',
  RESECURE_PIN: 'ResecurePinScene',
  START_CHANGE_PASSWORD: 'ChangePasswordScene',
  START_CHANGE_PIN: 'ChangePinScene',
  START_CHANGE_RECOVERY: 'ChangeRecoveryScene',
  START_LANDING: 'LandingScene',
  START_OTP_REPAIR: 'OtpRepairScene',
  START_PASSWORD_LOGIN: 'PasswordScene',
  START_PIN_LOGIN: 'PinScene',
  START_RECOVERY_LOGIN: 'RecoveryLoginScene',
  START_RESECURE: 'ResecurePasswordScene',
  START_SECURITY_ALERT: 'SecurityAlertScene',
  RESET_APP: 'LoadingScene',
} as const

export type SceneName = (typeof sceneOf)[keyof typeof sceneOf]

interface SceneState {
  currentScene: SceneName
  /** Where the password scene was opened from, if there is a way back. */
  beforePassword?: 'LandingScene' | 'PinScene'
}
const initialState: SceneState = { currentScene: 'LoadingScene' }

/** There is no history: going back is an action that names the earlier scene. */
export function scene(state = initialState, action: Action): SceneState {
  if (!(action.type in sceneOf)) return state
  const currentScene = sceneOf[action.type as keyof typeof sceneOf]
  const { currentScene: before, beforePassword } = state
  if (currentScene === 'LoadingScene') return initialState
  return { currentScene, beforePassword: currentScene === 'PasswordScene' && (before === 'LandingScene' || before === 'PinScene') ? before : beforePassword }
}
