import { Platform } from 'react-native'
import { sprintf } from 'sprintf-js'

import type { ZelkAccount } from '../../../core-shim/types/account'
import { links } from '../../../platform/links'
import { askStoreForReview } from '../../../platform/storeReview'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { strings } from '../../locales/strings'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'

const swapsBeforeReview = 3

interface SwapCount {
  swapCount: number
  hasReviewBeenRequested: boolean
}

const file = makeSettingsFile<SwapCount>({
  fileName: 'swapCountData.json',
  getStore: (account) => account.fileStore,
  parse: (json: Partial<SwapCount>) => ({ swapCount: parseInt(String(json.swapCount)) || 0, hasReviewBeenRequested: json.hasReviewBeenRequested === true }),
})

/** Counts a completed swap. After the third one the user is asked for a review, once. */
export async function updateSwapCount(account: ZelkAccount): Promise<void> {
  try {
    const { hasReviewBeenRequested, swapCount } = (await file.find(account)) ?? { hasReviewBeenRequested: false, swapCount: 0 }
    if (hasReviewBeenRequested) return
    const isDue = swapCount + 1 >= swapsBeforeReview
    if (isDue) await requestReview()
    await file.change(account, () => ({ swapCount: swapCount + 1, hasReviewBeenRequested: isDue }))
  } catch (error) {
    console.log('RequestReviewActions.updateSwapCount: Error writing file swapCountData.json:', String(error))
  }
}

async function requestReview(): Promise<void> {
  if (askStoreForReview != null) return await askStoreForReview()
  if (Platform.OS !== 'android') return console.warn(`No review can be requested on ${Platform.OS}`)
  const answer = await OverlayHost.show<'ok' | 'cancel' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ ok: { label: strings.request_review_answer_yes }, cancel: { label: strings.request_review_answer_no } }}
      message={strings.request_review_question_subtitle}
      title={sprintf(strings.request_review_question_title, strings.app_name_short)}
    />
  ))
  if (answer === 'ok') await links.open(strings.request_review_android_page_link)
}
