/*
 * Shows a message in the alert dropdown, in its warning form.
 */
import { AlertDropdown } from './AlertDropdown'
import { OverlayHost } from './OverlayHost'

export function showWarning(message: string): void {
  void OverlayHost.show((bridge) => <AlertDropdown bridge={bridge} message={message} warning />)
}
