import { requestPermission } from './requestPermission'
import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { permissions } from '../../../platform/permissions'
import { PermissionsSettingModal } from '../../components/permissions/PermissionsSettingModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import type { Permission, PermissionStatus } from '../../state/types/permissions'

const SETTINGS_PERMISSION_LIMITS = 'SETTINGS_PERMISSION_LIMIT'
const SETTINGS_PERMISSION_QUANTITY = 3

export const checkIfDenied = (status?: PermissionStatus): boolean => status === 'blocked' || status === 'denied' || status === 'unavailable'

async function readCounts(fileStore: ZelkFileStore): Promise<{ [permission: string]: number | undefined }> {
  try {
    return JSON.parse(await fileStore.getText(SETTINGS_PERMISSION_LIMITS)) ?? {}
  } catch {
    return {}
  }
}

/**
 * Asks for what a feature of that name uses, also where only the system's settings grant it: there three times on this device, unless it is mandatory.
 * True: the feature can't work, so that whoever asked has to leave it.
 */
export async function requestPermissionOnSettings(fileStore: ZelkFileStore, permission: Permission, name: string, mandatory: boolean): Promise<boolean> {
  const { [permission]: count = 0 } = await readCounts(fileStore)
  if (!mandatory && count >= SETTINGS_PERMISSION_QUANTITY) return false
  const status = await permissions.check(permission)
  if (status === 'unavailable') return mandatory
  if (status === 'denied') {
    const answer = await requestPermission(permission)
    return mandatory && checkIfDenied(answer)
  }
  if (status !== 'blocked') return false

  const isLeaving = await OverlayHost.show<boolean>((bridge) => (
    <PermissionsSettingModal bridge={bridge} mandatory={mandatory} name={name} permission={permission} />
  ))
  if (isLeaving) return true
  const counts = await readCounts(fileStore)
  fileStore.setText(SETTINGS_PERMISSION_LIMITS, JSON.stringify({ ...counts, [permission]: (counts[permission] ?? 0) + 1 })).catch(showError)
  return false
}
