import { Actions } from '../../navigation/Actions'
import type { ThunkAction } from '../../state/thunk'

export const openDrawer = (): ThunkAction<void> => (dispatch, getState) => {
  // an account without wallets needs its menu too, or nobody could log out
  if (getState().ui.settings.loginStatus && Actions.currentScene !== 'DrawerOpen') Actions.drawerOpen()
}
