import { translateError } from './errors'
import { getSpecialCurrencyInfo } from './specialCurrencyInfo'
import { asMaybeInsufficientFundsError } from '../../core-shim/types/errors'

/** Why a wallet can't pay. One that keeps something back says so, since its balance alone may look large enough. */
export function describeShortage(error: unknown, pluginId?: string): string {
  const { minimumPopupModals } = getSpecialCurrencyInfo(pluginId)
  const isShort = asMaybeInsufficientFundsError(error) != null
  return translateError(error) + (isShort && minimumPopupModals != null ? `\n${minimumPopupModals.alertMessage}` : '')
}
