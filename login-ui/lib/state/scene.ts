import type { Action } from './Action'

const sceneOf = {
  NEW_ACCOUNT_WELCOME: 'NewAccountWelcomeScene',
  NEW_ACCOUNT_USERNAME: 'NewAccountUsernameScene',
  NEW_ACCOUNT_PASSWORD: 'NewAccountPasswordScene',
  NEW_ACCOUNT_PIN: 'NewAccountPinScene',
  NEW_ACCOUNT_TOS: 'NewAccountTosScene',
  NEW_ACCOUNT_WAIT: 'NewAccountWaitScene',
  NEW_ACCOUNT_REVIEW: 'NewAccountReviewScene',
  START_LANDING: 'LandingScene',
  START_PASSWORD_LOGIN: 'PasswordScene',
  START_PIN_LOGIN: 'PinScene',
  RESET_APP: 'LoadingScene',
} as const

export type SceneName = (typeof sceneOf)[keyof typeof sceneOf]

const initialState: { currentScene: SceneName } = { currentScene: 'LoadingScene' }

/** There is no history: going back is an action that names the earlier scene. */
export const scene = (state = initialState, action: Action): typeof initialState =>
  action.type in sceneOf ? { currentScene: sceneOf[action.type as keyof typeof sceneOf] } : state
