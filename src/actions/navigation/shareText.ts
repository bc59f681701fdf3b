import { clipboard } from '../../../platform/clipboard'
import { share } from '../../../platform/share'
import { showToast } from '../../components/themed/showToast'
import { strings } from '../../locales/strings'

/** Hands a text and a link to another app, or to the clipboard where there is no way to do so. */
export async function shareText(text: string, link?: string, subject?: string): Promise<void> {
  try {
    if (share != null) return await share(text, link, subject)
    await clipboard.setText(`${text}${link ?? ''}`)
    showToast(strings.fragment_copied)
  } catch (error) {
    console.log('Nothing was shared', String(error)) // or the sheet was closed
  }
}
