import { links } from '../../../../platform/links'
import { notificationPermission } from '../../../../platform/notificationPermission'
import { textStore } from '../../../../platform/textStore'
import { loadModule } from '../../../../ui-kit/loadModule'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { logAnd } from '../../helpers/logAnd'
import type { ThunkAction } from '../../state/thunk'

const fileName = 'notificationsPermisions.json'

/** Throws when the answer is there but damaged: it may have been a no. */
async function hasDeclined(): Promise<boolean> {
  const text = await textStore.read(fileName).catch(logAnd(null))
  return text != null && JSON.parse(text).isNotificationBlocked === true
}

/** Offers to turn notifications on, until the user declines. */
export const checkNotificationPermissions = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const status = await notificationPermission.check()
  const refreshBlocked = await notificationPermission.isRefreshBlocked().catch(logAnd(false))
  const wanted = status === 'denied' || status === 'blocked' || refreshBlocked
  if (!wanted || (await hasDeclined())) return

  const { PermissionsAlertModal } = await loadModule(() => import('../../components/modals/PermissionsAlertModal'))
  // all this may take until after the login
  if (getState().login.loginSuccess) return
  const answer = await OverlayHost.show<'enable' | 'cancel' | undefined>((bridge) => <PermissionsAlertModal bridge={bridge} />)
  if (answer === 'cancel') await textStore.write(fileName, JSON.stringify({ isNotificationBlocked: true }))
  if (answer !== 'enable') return
  if (status === 'denied') await notificationPermission.request().catch(logAnd(undefined))
  if (status === 'blocked' || refreshBlocked) await links.openSettings()
}
