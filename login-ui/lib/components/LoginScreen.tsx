import { useEffect } from 'react'

import { abandonLogin } from '../actions/login/login'
import { initializeLogin } from '../actions/startUp/initializeLogin'
import { updateFontStyles } from '../theme/legacyConstants'
import { changeFont } from '../theme/themeContext'
import type { Branding, Imports } from '../types'
import { Router } from './Router'
import { ScreenStore } from './ScreenStore'

interface Props extends Omit<Imports, 'onComplete' | 'recoveryKey'>, Omit<Branding, 'landingSceneText'> {
  landingScreenText?: string
  fontDescription?: { regularFontFamily: string; headingFontFamily?: string }
  /** The key from a recovery link: the user comes back into the account that it belongs to. */
  recoveryLogin?: string
}

/** Logs a user in, or lets them create an account, and hands the account to `onLogin`. A new `key` starts it afresh. */
export function LoginScreen({ fontDescription, landingScreenText, recoveryLogin, ...props }: Props) {
  const { regularFontFamily = 'System', headingFontFamily = regularFontFamily } = fontDescription ?? {}
  useEffect(() => {
    updateFontStyles(regularFontFamily, headingFontFamily)
    changeFont(regularFontFamily, headingFontFamily)
  }, [regularFontFamily, headingFontFamily])

  const { accountOptions, context, onLogin, skipSecurityAlerts, username, customPermissionsFunction, ...branding } = props
  const imports = { accountOptions, context, onLogin, skipSecurityAlerts, username, customPermissionsFunction, recoveryKey: recoveryLogin }
  return (
    <ScreenStore imports={{ ...imports, onComplete: doNothing }} finalAction={abandonLogin()} initialAction={initializeLogin()}>
      <Router branding={{ ...branding, landingSceneText: landingScreenText }} />
    </ScreenStore>
  )
}

const doNothing = () => {}
