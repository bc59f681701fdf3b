import { selectWallet } from './selectWallet'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import type { ThunkAction } from '../../state/thunk'

/** Selects a wallet and goes on to a scene for it. One that still waits for its paid activation has nothing to show there. */
export const openWallet =
  (walletId: string, currencyCode: string, openScene: (walletId: string, currencyCode: string) => void): ThunkAction<void> =>
  (dispatch, getState) => {
    dispatch(selectWallet(walletId, currencyCode, true))
    const { receiveAddress, type } = getState().ui.wallets.byId[walletId]
    if (getSpecialCurrencyInfo(type).isAccountActivationRequired && receiveAddress.publicAddress === '') return
    openScene(walletId, currencyCode)
  }
