/*
 * Picks the component for the current scene and passes the branding to the three that name the
 * app. The order of the steps isn't kept here: it follows from the actions that the scenes and
 * their thunks dispatch.
 */
import { NewAccountPasswordScene } from './NewAccountPasswordScene'
import { NewAccountPinScene } from './NewAccountPinScene'
import { NewAccountReviewScene } from './NewAccountReviewScene'
import { NewAccountTosScene } from './NewAccountTosScene'
import { NewAccountUsernameScene } from './NewAccountUsernameScene'
import { NewAccountWelcomeScene } from './NewAccountWelcomeScene'
import { WaitScene } from './WaitScene'
import { strings } from '../../locales/strings'
import type { SceneName } from '../../state/scene'
import type { Branding } from '../../types'

/** The road to a new account, loaded when somebody sets out on it. */
export function SignUpScenes({ branding, scene }: { branding: Branding; scene: SceneName }) {
  switch (scene) {
    case 'NewAccountWelcomeScene':
      return <NewAccountWelcomeScene branding={branding} />
    case 'NewAccountUsernameScene':
      return <NewAccountUsernameScene branding={branding} />
    case 'NewAccountPasswordScene':
      return <NewAccountPasswordScene />
    case 'NewAccountPinScene':
      return <NewAccountPinScene />
    case 'NewAccountTosScene':
      return <NewAccountTosScene branding={branding} />
    // The wait has no component of its own in the sign-up; the general WaitScene gets its texts
    // here.
    case 'NewAccountWaitScene':
      return <WaitScene message={`${strings.hang_tight}\n${strings.secure_account}`} title={strings.great_job} />
    case 'NewAccountReviewScene':
      return <NewAccountReviewScene />
    // A name from outside the sign-up draws nothing. A new step needs a case above, or its screen
    // stays empty.
    default:
      return null
  }
}
