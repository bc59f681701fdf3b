import { refreshSpendingLimit } from './refreshSpendingLimit'
import { holdAccount } from '../../state/holdAccount'
import { setDefaultFiatRequest as writeDefaultFiat } from '../../state/settings/syncedSettings'
import type { ThunkAction } from '../../state/thunk'
import { updateExchangeRates } from '../rates/updateExchangeRates'

/** All amounts show in another currency. The spending limit keeps what it's worth. */
export const setDefaultFiatRequest =
  (defaultFiat: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    await writeDefaultFiat(account, defaultFiat)
    if (!isHere()) return
    dispatch({ type: 'UI/SETTINGS/SET_DEFAULT_FIAT', data: { defaultFiat } })
    await Promise.all([dispatch(updateExchangeRates()), dispatch(refreshSpendingLimit())])
  }
