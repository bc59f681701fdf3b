import { useEffect, useState } from 'react'
import { View } from 'react-native'

import { late } from '../../../ui-kit/late'
import { LandingScene } from '../scenes/login/LandingScene'
import { LoadingScene } from '../scenes/login/LoadingScene'
import { useSelector } from '../state/hooks'
import type { SceneName } from '../state/scene'
import { SceneStyle } from '../theme/legacyStyles'
import type { Branding } from '../types'
import { MaybeProvideLoginUi } from './LoginUiProvider'

const PasswordLoginScene = late(async () => (await import('../scenes/login/PasswordLoginScene')).PasswordLoginScene, LoadingScene)
const PinLoginScene = late(async () => (await import('../scenes/login/PinLoginScene')).PinLoginScene, LoadingScene)
const SignUpScenes = late(async () => (await import('../scenes/signUp/SignUpScenes')).SignUpScenes, LoadingScene)

/** Shows the scene that the store names. */
export function Router({ branding }: { branding: Branding }) {
  useEffect(() => {
    // The first scene first; these have time while somebody reads it.
    const timer = setTimeout(() => [PasswordLoginScene, PinLoginScene, SignUpScenes].forEach((scene) => void scene.preload()), 500)
    return () => clearTimeout(timer)
  }, [])
  const scene = useSelector((state) => state.scene.currentScene)
  const isSettled = useSettled(scene)
  return (
    <MaybeProvideLoginUi>
      <View pointerEvents={isSettled || scene === 'PinScene' ? 'auto' : 'none'} style={SceneStyle}>
        <CurrentScene branding={branding} scene={scene} />
      </View>
    </MaybeProvideLoginUi>
  )
}

/** False at first: the second tap of a quick pair is still meant for the scene before. */
function useSettled(scene: SceneName): boolean {
  const [settledScene, setSettledScene] = useState<SceneName>()
  useEffect(() => {
    const timer = setTimeout(() => setSettledScene(scene), 300)
    return () => clearTimeout(timer)
  }, [scene])
  return scene === settledScene
}

function CurrentScene({ branding, scene }: { branding: Branding; scene: SceneName }) {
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
