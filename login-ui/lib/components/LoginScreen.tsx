import { useEffect } from 'react'

import { initializeLogin } from '../actions/startUp/initializeLogin'
import { updateFontStyles } from '../theme/legacyConstants'
import { changeFont } from '../theme/themeContext'
import type { Branding, Imports } from '../types'
import { Router } from './Router'
import { ScreenStore } from './ScreenStore'

interface Props extends Imports, Omit<Branding, 'landingSceneText'> {
  landingScreenText?: string
  fontDescription?: { regularFontFamily: string; headingFontFamily?: string }
}

/** Logs a user in, or lets them create an account, and hands the account to `onLogin`. A new `key` starts it afresh. */
export function LoginScreen({ fontDescription, landingScreenText, ...props }: Props) {
  const { regularFontFamily = 'System', headingFontFamily = regularFontFamily } = fontDescription ?? {}
  useEffect(() => {
    updateFontStyles(regularFontFamily, headingFontFamily)
    changeFont(regularFontFamily, headingFontFamily)
  }, [regularFontFamily, headingFontFamily])

  const { accountOptions, context, onLogin, username, customPermissionsFunction, ...branding } = props
  return (
    <ScreenStore imports={{ accountOptions, context, onLogin, username, customPermissionsFunction }} initialAction={initializeLogin()}>
      <Router branding={{ ...branding, landingSceneText: landingScreenText }} />
    </ScreenStore>
  )
}
