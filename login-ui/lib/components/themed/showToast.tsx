/*
 * Shows a message as a toast on the login UI's host, without waiting.
 */
import { OverlayHost } from './OverlayHost'
import { OverlayToast } from '../../../../ui-kit/overlay/OverlayToast'

export function showToast(message: string): void {
  void OverlayHost.show((bridge) => <OverlayToast bridge={bridge} message={message} />)
}
