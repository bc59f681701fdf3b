import AntDesign from '@expo/vector-icons/AntDesign'
import Feather from '@expo/vector-icons/Feather'
import { useEffect } from 'react'
import { Image, Platform, View } from 'react-native'

import { late } from '../../../ui-kit/late'
import { PressShield } from '../../../ui-kit/PressShield'
import { LOGO_SMALL, PASSWORD_REQ_CHECKED, PASSWORD_REQ_UNCHECKED, SAFE_LOADER, WELCOME_LOCK, WELCOME_SHIELD_KEY } from '../assets/images'
import { LandingScene } from '../scenes/login/LandingScene'
import { LoadingScene } from '../scenes/login/LoadingScene'
import { useSelector } from '../state/hooks'
import type { SceneName } from '../state/scene'
import { SceneStyle } from '../theme/legacyStyles'
import type { Branding } from '../types'
import { MaybeProvideLoginUi } from './LoginUiProvider'
import { preloadTextInput } from './themed/showTextInput'

const PasswordLoginScene = late(async () => (await import('../scenes/login/PasswordLoginScene')).PasswordLoginScene, LoadingScene)
const PinLoginScene = late(async () => (await import('../scenes/login/PinLoginScene')).PinLoginScene, LoadingScene)
const AccountScenes = late(async () => (await import('../scenes/AccountScenes')).AccountScenes, LoadingScene)
const SignUpScenes = late(async () => (await import('../scenes/signUp/SignUpScenes')).SignUpScenes, LoadingScene)

const pictures = [LOGO_SMALL, WELCOME_LOCK, WELCOME_SHIELD_KEY, PASSWORD_REQ_CHECKED, PASSWORD_REQ_UNCHECKED, SAFE_LOADER]

/** What the later scenes draw, so that they don't arrive in pieces. Phones bring it along. */
function fetchLooks(): void {
  // each picture once: the browser's twin of React Native never lets go of what it fetched ahead
  const parts = Platform.OS === 'web' ? [AntDesign.loadFont(), Feather.loadFont(), ...pictures.splice(0).map(({ uri }) => Image.prefetch(uri))] : []
  for (const part of parts) part.catch((error) => console.log('Not loaded yet', String(error)))
}

/** Shows the scene that the store names. */
export function Router({ branding, showHeader = true }: { branding: Branding; showHeader?: boolean }) {
  useEffect(() => {
    // The first scene first; these have time while somebody reads it.
    const timer = setTimeout(() => {
      for (const scene of [PasswordLoginScene, PinLoginScene, SignUpScenes, AccountScenes]) void scene.preload()
      preloadTextInput().catch((error: unknown) => console.log('Not loaded yet', String(error)))
      fetchLooks()
    }, 500)
    return () => clearTimeout(timer)
  }, [])
  const scene = useSelector((state) => state.scene.currentScene)
  return (
    <MaybeProvideLoginUi>
      <View style={SceneStyle}>
        <CurrentScene branding={branding} scene={scene} showHeader={showHeader} />
        {scene === 'PinScene' ? null : <PressShield key={scene} />}
      </View>
    </MaybeProvideLoginUi>
  )
}

function CurrentScene({ branding, scene, showHeader }: { branding: Branding; scene: SceneName; showHeader: boolean }) {
  switch (scene) {
    case 'LandingScene':
      return <LandingScene branding={branding} />
    case 'LoadingScene':
      return <LoadingScene branding={branding} />
    case 'PasswordScene':
      return <PasswordLoginScene branding={branding} />
    case 'PinScene':
      return <PinLoginScene branding={branding} />
    case 'ChangePasswordScene':
    case 'ChangePinScene':
    case 'ChangeRecoveryScene':
    case 'OtpRepairScene':
    case 'OtpScene':
    case 'RecoveryLoginScene':
    case 'ResecurePasswordScene':
    case 'ResecurePinScene':
    case 'SecurityAlertScene':
      return <AccountScenes branding={branding} scene={scene} showHeader={showHeader} />
    default:
      return <SignUpScenes branding={branding} scene={scene} />
  }
}
