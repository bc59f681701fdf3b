import { showError } from '../../components/themed/showError'
import { strings } from '../../locales/strings'

/** Whether the merchant no longer waits for the money, which the user is told. Takes milliseconds since 1970. */
export function refuseExpired(expires = Infinity): boolean {
  if (Date.now() < expires) return false
  showError(strings.error_invoice_expired)
  return true
}

/** For the `beforeTransaction` of an invoice: it may have been open for hours. */
export const stopExpired = (expires?: number) => async () => {
  if (refuseExpired(expires)) throw new Error('The invoice has expired')
}
