import { sprintf } from 'sprintf-js'

import type { ZelkParsedUri } from '../../../core-shim/types/uri'
import { ConfirmContinueModal } from '../../components/themed/ConfirmContinueModal'
import type { Ask } from '../../components/themed/useOwnModals'
import { strings } from '../../locales/strings'

/** Whether the user will pay to an address that may lose the money. */
export async function addressWarnings({ legacyAddress, metadata }: ZelkParsedUri, currencyCode: string, ask: Ask): Promise<boolean> {
  const confirm = async (title: string, body: string) =>
    (await ask<boolean>((bridge) => <ConfirmContinueModal isSkippable body={body} bridge={bridge} title={title} />)) === true
  if (metadata?.gateway === true && !(await confirm(sprintf(strings.gateway_agreement_modal_title, currencyCode), strings.gateway_agreement_modal_body)))
    return false
  return !legacyAddress || (await confirm(strings.legacy_address_modal_title, strings.legacy_address_modal_warning))
}
