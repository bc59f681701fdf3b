import { sprintf } from 'sprintf-js'

import { clipboard } from '../../../platform/clipboard'
import { share } from '../../../platform/share'
import { showToast } from '../../components/themed/showToast'
import { ZELK_URL } from '../../helpers/maker'
import { strings } from '../../locales/strings'

/** Hands an invitation to another app, or to the clipboard where there is no way to do so. */
export async function shareApp(): Promise<void> {
  const message = `${sprintf(strings.share_subject, strings.app_name)}\n\n${strings.share_message}\n\n`
  try {
    if (share != null) return await share(message, ZELK_URL)
    await clipboard.setText(`${message}${ZELK_URL}`)
    showToast(strings.fragment_copied)
  } catch (error) {
    console.log('Could not share the app', String(error))
  }
}
