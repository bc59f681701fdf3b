import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import type { ThunkAction } from '../../state/thunk'
import { updateExchangeRates } from '../rates/updateExchangeRates'

/** Takes over what the core says of these wallets now. Their records don't wait for the rates. */
export const upsertWallets =
  (wallets: ZelkCurrencyWallet[]): ThunkAction<void> =>
  (dispatch) => {
    void dispatch(updateExchangeRates())
    dispatch({ type: 'UI/WALLETS/UPSERT_WALLETS', data: { wallets } })
  }
