import { translateError } from './errors'
import { getSpecialCurrencyInfo } from './specialCurrencyInfo'
import { asMaybeInsufficientFundsError } from '../../core-shim/types/errors'

/** What a wallet keeps back, for the end of a message about a shortage: its balance alone may look large enough. */
export function describeReserve(pluginId?: string): string {
  const { minimumPopupModals } = getSpecialCurrencyInfo(pluginId)
  return minimumPopupModals == null ? '' : `\n${minimumPopupModals.alertMessage}`
}

/** Why a wallet can't pay. */
export const describeShortage = (error: unknown, pluginId?: string): string =>
  translateError(error) + (asMaybeInsufficientFundsError(error) == null ? '' : describeReserve(pluginId))
