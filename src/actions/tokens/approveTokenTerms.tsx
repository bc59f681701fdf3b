import { sprintf } from 'sprintf-js'

import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { ConfirmContinueModal } from '../../components/themed/ConfirmContinueModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { strings } from '../../locales/strings'

/** Tells once on each device that this currency pays for sending its tokens. False when a logout ends the question. */
export async function approveTokenTerms(fileStore: ZelkFileStore, currencyCode: string): Promise<boolean> {
  const fileName = `${currencyCode}-ttAgreement.json`
  const isApproved = await fileStore.getText(fileName).then(
    () => true,
    () => false,
  )
  if (isApproved) return true
  const approves = await OverlayHost.show<boolean>((bridge) => (
    <ConfirmContinueModal
      body={sprintf(strings.token_agreement_modal_body, currencyCode)}
      bridge={bridge}
      title={sprintf(strings.token_agreement_modal_title, currencyCode)}
    />
  ))
  if (approves) await fileStore.setText(fileName, '')
  return approves
}
