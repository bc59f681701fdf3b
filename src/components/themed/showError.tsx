import { AlertDropdown } from './AlertDropdown'
import { OverlayHost } from './OverlayHost'
import { makeErrorLog, translateError } from '../../helpers/errors'
import { redText, yellowText } from '../../helpers/logColors'

/** Logs a failure and tells the user. */
export function showError(error: unknown): void {
  console.log(redText(`Showing error drop-down alert: ${makeErrorLog(error)}`))
  void OverlayHost.show((bridge) => <AlertDropdown bridge={bridge} message={translateError(error)} />)
}

/** The same for what deserves notice and isn't quite a failure. */
export function showWarning(error: unknown): void {
  console.log(yellowText(`Showing warning drop-down alert: ${makeErrorLog(error)}`))
  void OverlayHost.show((bridge) => <AlertDropdown bridge={bridge} message={translateError(error)} warning />)
}
