import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'

interface TutorialRecord {
  walletListSlideTutorialCount?: number
}

/** What this device has shown already. */
const file = makeSettingsFile<TutorialRecord, ZelkFileStore>({
  fileName: 'tutorial.json',
  getStore: (store) => store,
  parse: (json) => json,
})

export const getWalletListSlideTutorial = async (store: ZelkFileStore): Promise<TutorialRecord> =>
  (await file.find(store)) ?? { walletListSlideTutorialCount: 0 }
export const setUserTutorialList = (record: TutorialRecord, store: ZelkFileStore): Promise<void> => file.set(store, record)
