import type { ImageSourcePropType, StyleProp, TextStyle } from 'react-native'

import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkAccountOptions, ZelkContext } from '../../core-shim/types/context'

export interface TouchIdInfo {
  isTouchSupported: boolean
  isTouchEnabled: boolean
}

/** What a public screen hands to the thunks of its store. */
export interface Imports {
  accountOptions: ZelkAccountOptions
  context: ZelkContext
  /** Called when a flow for an open account ends. */
  onComplete: () => void
  /** Only where somebody logs in. A sign-up gives no second argument. */
  onLogin?: (account: ZelkAccount, touchIdInfo?: TouchIdInfo) => void
  /** Begins with the recovery of the account that it belongs to. */
  recoveryKey?: string
  /** The host shows the alerts itself. */
  skipSecurityAlerts?: boolean
  /** The user to offer first. */
  username?: string
  /** Asks for the notification permission in place of the login UI. */
  customPermissionsFunction?: () => void
}

/** How the host dresses the scenes. */
export interface Branding {
  /** Shows who made the login UI. */
  appId?: string
  appName?: string
  backgroundImage?: ImageSourcePropType
  landingSceneText?: string
  /** The button at the top left. */
  parentButton?: { text: string; style?: StyleProp<TextStyle>; callback: () => void }
  primaryLogo?: ImageSourcePropType
  /** Called after five quick taps on the logo. */
  primaryLogoCallback?: () => void
}

/** A user saved on this device. */
export interface PreviousUser {
  username: string
  pinEnabled: boolean
  touchEnabled: boolean
}

export type Touch = 'FaceID' | 'TouchID' | false

export type LoginAttempt =
  | { type: 'password'; username: string; password: string }
  | { type: 'pin'; username: string; pin: string }
  | { type: 'recovery'; username: string; recoveryKey: string; answers: string[] }

export interface RecoveryQuestion {
  question: string
  category: 'address' | 'must' | 'numeric' | 'string'
  min_length: number
}
