import { AlertDropdown } from './AlertDropdown'
import { OverlayHost } from './OverlayHost'
import { makeErrorLog, translateError } from '../../helpers/errors'
import { redText, yellowText } from '../../helpers/logColors'

const onScreen = new Set<unknown>()

/** Logs a failure and tells the user. Whoever awaits a thunk may report its failure too: one alert at a time for one error object. */
export function showError(error: unknown): void {
  if (onScreen.has(error)) return
  console.log(redText(`Showing error drop-down alert: ${makeErrorLog(error)}`))
  const closed = OverlayHost.show((bridge) => <AlertDropdown bridge={bridge} message={translateError(error)} />)
  // the same text may well be another failure
  if (typeof error !== 'object') return
  onScreen.add(error)
  void closed.finally(() => onScreen.delete(error))
}

/** The same for what deserves notice and isn't quite a failure. */
export function showWarning(error: unknown): void {
  console.log(yellowText(`Showing warning drop-down alert: ${makeErrorLog(error)}`))
  void OverlayHost.show((bridge) => <AlertDropdown bridge={bridge} message={translateError(error)} warning />)
}
