import { PublicChangePasswordScene, ResecurePasswordScene } from './account/ChangePasswordScene'
import { PublicChangePinScene, ResecurePinScene } from './account/ChangePinScene'
import { SecurityAlertsScene } from './account/SecurityAlertsScene'
import { BackgroundImage } from './login/BackgroundImage'
import { OtpErrorScene } from './otp/OtpErrorScene'
import { OtpRepairScene } from './otp/OtpRepairScene'
import { PublicChangeRecoveryScene } from './recovery/ChangeRecoveryScene'
import { RecoveryLoginScene } from './recovery/RecoveryLoginScene'
import { useSelector } from '../state/hooks'
import type { SceneName } from '../state/scene'
import type { Branding } from '../types'

/** What guards an account, and the ways back into it. Loaded when first needed. */
export function AccountScenes({ branding, scene, showHeader }: { branding: Branding; scene: SceneName; showHeader: boolean }) {
  const loginSuccess = useSelector((state) => state.login.loginSuccess)
  if (loginSuccess) return <BackgroundImage branding={branding} />
  switch (scene) {
    case 'ChangePasswordScene':
      return <PublicChangePasswordScene showHeader={showHeader} />
    case 'ChangePinScene':
      return <PublicChangePinScene showHeader={showHeader} />
    case 'ChangeRecoveryScene':
      return <PublicChangeRecoveryScene showHeader={showHeader} />
    case 'OtpScene':
      return <OtpErrorScene />
    case 'OtpRepairScene':
      return <OtpRepairScene />
    case 'RecoveryLoginScene':
      return <RecoveryLoginScene />
    case 'ResecurePasswordScene':
      return <ResecurePasswordScene showHeader={showHeader} />
    case 'ResecurePinScene':
      return <ResecurePinScene showHeader={showHeader} />
    case 'SecurityAlertScene':
      return <SecurityAlertsScene />
    default:
      return null
  }
}
