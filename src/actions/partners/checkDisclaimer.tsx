/*
 * Counts an account's visits in a small JSON file and shows a notice with a single button on some
 * of them. The count stops at 3; from then on the function only reads.
 */
import type { ZelkAccount } from '../../../core-shim/types/account'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { strings } from '../../locales/strings'

const fileName = 'pluginModalTracker.json'
const lastVisit = 3

const showDisclaimer = () =>
  OverlayHost.show<'ok' | undefined>((bridge) => (
    <ButtonsModal bridge={bridge} buttons={{ ok: { label: strings.string_ok_cap } }} message={strings.plugin_provider_disclaimer} />
  ))

/** On the account's first and third visit the user reads whose offers these are. */
export async function checkDisclaimer({ fileStore }: ZelkAccount): Promise<void> {
  let viewed: number
  try {
    viewed = JSON.parse(await fileStore.getText(fileName)).viewed
    if (typeof viewed !== 'number') throw new TypeError(`${fileName} holds no count`)
  } catch {
    // Text that can't be read or parsed, or a count that is no number, starts over at 1.
    await fileStore.setText(fileName, JSON.stringify({ viewed: 1 }))
    await showDisclaimer()
    return
  }
  if (viewed >= lastVisit) return
  // A stored 1 only becomes 2; a stored 2 shows the notice first and then becomes 3.
  if (viewed + 1 === lastVisit) await showDisclaimer()
  await fileStore.setText(fileName, JSON.stringify({ viewed: viewed + 1 }))
}
