import { Actions, findScene } from '../../navigation/Actions'
import { SECURITY_ALERTS_SCENE } from '../../navigation/sceneKeys'

/** Where the scene is open already, it shows the news by itself. */
export function showSecurityAlerts(): void {
  // `jump`, since the scenes may still be loading and another request be waiting
  if (findScene(SECURITY_ALERTS_SCENE) == null) Actions.jump(SECURITY_ALERTS_SCENE)
}
