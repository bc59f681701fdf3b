import { OverlayHost } from '../../components/themed/OverlayHost'
import { OverlayToast } from '../../components/themed/OverlayToast'
import { strings } from '../../locales/strings'
import { Actions, getBackRule } from '../../navigation/Actions'
import { LOGIN, WALLET_LIST_SCENE, ZELK } from '../../navigation/sceneKeys'
import type { ThunkAction } from '../../state/thunk'
import { logoutRequest } from '../account/logoutRequest'

let backPressedOnce = false

/** What the phone's back button, the browser's and the headers' do. False leaves the press to the system. */
export const handleBack = (): ThunkAction<boolean> => (dispatch) => {
  switch (Actions.currentScene) {
    case LOGIN:
      return false
    case 'DrawerOpen':
      Actions.drawerClose()
      break
    case ZELK: // its scenes are still loading
    case WALLET_LIST_SCENE:
      if (backPressedOnce) dispatch(logoutRequest())
      else warn()
      break
    default: {
      const rule = getBackRule()
      if (rule == null) Actions.pop()
      else void rule(dispatch, Actions.currentParams?.route?.params)
    }
  }
  return true
}

function warn() {
  backPressedOnce = true
  void OverlayHost.show((bridge) => <OverlayToast bridge={bridge} message={strings.back_button_tap_again_to_exit} />).finally(() => {
    backPressedOnce = false
  })
}
