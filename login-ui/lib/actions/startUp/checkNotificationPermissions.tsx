import { links } from '../../../../platform/links'
import { notificationPermission } from '../../../../platform/notificationPermission'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { makeDeviceFile } from '../../helpers/makeDeviceFile'
import type { ThunkAction } from '../../state/thunk'

const refusalFile = makeDeviceFile('notificationsPermisions.json', (raw) => ({
  isNotificationBlocked: (raw as { isNotificationBlocked?: unknown } | undefined)?.isNotificationBlocked === true,
}))

/** Offers to turn notifications on, until the user declines. */
export const checkNotificationPermissions = (): ThunkAction<Promise<void>> => async () => {
  const status = await notificationPermission.check()
  const refreshBlocked = await notificationPermission.isRefreshBlocked()
  const wanted = status === 'denied' || status === 'blocked' || refreshBlocked
  if (!wanted || (await refusalFile.load()).isNotificationBlocked) return

  const { PermissionsAlertModal } = await import('../../components/modals/PermissionsAlertModal')
  const answer = await OverlayHost.show<'enable' | 'cancel' | undefined>((bridge) => <PermissionsAlertModal bridge={bridge} />)
  if (answer === 'cancel') await refusalFile.change(() => ({ isNotificationBlocked: true }))
  if (answer !== 'enable') return
  if (status === 'denied') await notificationPermission.request().catch((error: unknown) => console.log(String(error)))
  if (status === 'blocked' || refreshBlocked) await links.openSettings()
}
