import { AlertDropdown } from './AlertDropdown'
import { OverlayHost } from './OverlayHost'

/** Logs a failure and tells the user. */
export function showError(error: unknown): void {
  console.log(String(error))
  const message = error instanceof Error ? error.message : String(error)
  void OverlayHost.show((bridge) => <AlertDropdown bridge={bridge} message={message} />)
}
