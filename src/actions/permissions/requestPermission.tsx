import { permissions } from '../../../platform/permissions'
import { textStore } from '../../../platform/textStore'
import { ContactsPermissionModal } from '../../components/permissions/ContactsPermissionModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import type { Permission, PermissionStatus } from '../../state/types/permissions'

const shownBefore = 'IS_CONTACTS_PERMISSION_SHOWN_BEFORE'

/** Asks for what may still be asked for. Yields nothing when the user has long answered the app's own question about contacts, or has logged out over it. */
export async function requestPermission(kind: Permission): Promise<PermissionStatus | undefined> {
  const status = await permissions.check(kind)
  if (status !== 'denied') return status
  if (kind === 'contacts') {
    const isShown = await textStore.read(shownBefore).catch(showError)
    if (isShown === 'true') return undefined
    const answer = await OverlayHost.show<'allow' | 'deny' | undefined>((bridge) => <ContactsPermissionModal bridge={bridge} />)
    if (answer == null) return undefined
    textStore.write(shownBefore, 'true').catch(showError)
    if (answer !== 'allow') return 'denied'
  }
  return await permissions.request(kind)
}
