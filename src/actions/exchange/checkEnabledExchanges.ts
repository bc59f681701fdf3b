/*
 * Shows an alert when no real swap provider is enabled, and does nothing otherwise.
 */
import { showSystemAlert } from '../../../platform/systemAlert'
import { OWN_TRANSFER } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Warns who has turned every swap provider off. */
export const checkEnabledExchanges = (): ThunkAction<void> => (dispatch, getState) => {
  const { swapConfig } = getState().core.account
  // An enabled OWN_TRANSFER alone does not count, and an empty configuration leads to the alert as
  // well.
  if (Object.values(swapConfig).some(({ enabled, swapInfo }) => enabled && swapInfo.pluginId !== OWN_TRANSFER)) return
  void showSystemAlert(strings.no_exchanges_available, strings.check_exchange_settings)
}
