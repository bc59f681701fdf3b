import { Platform } from 'react-native'

import { deviceInfo } from '../../../platform/deviceInfo'
import { loadModule } from '../../../ui-kit/loadModule'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { ZELK_CONTENT_SERVER } from '../../helpers/constants'
import type { ThunkAction } from '../../state/thunk'

const ignoredFile = 'ignoreUpdate.json'

/** Offers the version that the store has by now, unless the user skipped just that one. */
export const offerUpdate = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { fileStore } = getState().core
  const version = await fetchStoreVersion().catch(() => undefined)
  if (version == null || version.localeCompare(deviceInfo.appVersion, 'en', { numeric: true }) <= 0) return
  if (version === (await fileStore.getText(ignoredFile).catch(() => ''))) return

  const { UpdateModal } = await loadModule(() => import('../../components/login/UpdateModal'))
  const skip = () => void fileStore.setText(ignoredFile, version).catch((error) => console.log('Could not note the skipped update', String(error)))
  await OverlayHost.show((bridge) => <UpdateModal bridge={bridge} onSkip={skip} />)
}

/** The content server knows what the stores have: Android's can't be asked. Browsers have none, since they always load the newest version. */
async function fetchStoreVersion(): Promise<string | undefined> {
  if (ZELK_CONTENT_SERVER === '') return
  const versions: { [system: string]: unknown } = await (await fetch(`${ZELK_CONTENT_SERVER}/storeVersions.json`)).json()
  const version = versions[Platform.OS]
  return typeof version === 'string' ? version : undefined
}
