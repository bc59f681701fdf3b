import type { ZelkFileStore } from '../../../core-shim/types/stores'

const file = 'tutorial.json'

interface TutorialRecord {
  walletListSlideTutorialCount?: number
}

/** What this device has shown already. */
export async function getWalletListSlideTutorial(store: ZelkFileStore): Promise<TutorialRecord> {
  try {
    const record: unknown = JSON.parse(await store.getText(file))
    if (record != null && typeof record === 'object') return record
  } catch (error) {
    console.log('No slide tutorial record:', String(error))
  }
  return { walletListSlideTutorialCount: 0 }
}

export const setUserTutorialList = (record: TutorialRecord, store: ZelkFileStore): Promise<void> => store.setText(file, JSON.stringify(record))
