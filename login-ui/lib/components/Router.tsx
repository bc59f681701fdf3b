import { Suspense, lazy } from 'react'
import { View } from 'react-native'

import { LandingScene } from '../scenes/login/LandingScene'
import { LoadingScene } from '../scenes/login/LoadingScene'
import { PasswordLoginScene } from '../scenes/login/PasswordLoginScene'
import { PinLoginScene } from '../scenes/login/PinLoginScene'
import { useSelector } from '../state/hooks'
import { SceneStyle } from '../theme/legacyStyles'
import type { Branding } from '../types'
import { MaybeProvideLoginUi } from './LoginUiProvider'

const SignUpScenes = lazy(async () => ({ default: (await import('../scenes/signUp/SignUpScenes')).SignUpScenes }))

/** Shows the scene that the store names. */
export const Router = ({ branding }: { branding: Branding }) => (
  <MaybeProvideLoginUi>
    <View style={SceneStyle}>
      <Suspense fallback={<LoadingScene branding={branding} />}>
        <CurrentScene branding={branding} />
      </Suspense>
    </View>
  </MaybeProvideLoginUi>
)

function CurrentScene({ branding }: { branding: Branding }) {
  const scene = useSelector((state) => state.scene.currentScene)
  switch (scene) {
    case 'LandingScene':
      return <LandingScene branding={branding} />
    case 'LoadingScene':
      return <LoadingScene branding={branding} />
    case 'PasswordScene':
      return <PasswordLoginScene branding={branding} />
    case 'PinScene':
      return <PinLoginScene branding={branding} />
    default:
      return <SignUpScenes branding={branding} scene={scene} />
  }
}
