import { showToast } from '../../components/themed/showToast'
import { strings } from '../../locales/strings'
import { Actions, holdScene } from '../../navigation/Actions'
import { WALLET_LIST_SCENE } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import { getSelectedCurrencyWallet } from '../../state/selectors/wallets'
import type { ThunkAction } from '../../state/thunk'

/** Has the voucher service pay a bitcoin card into the selected wallet. Its address ends where that of the wallet belongs. */
export const redeemVoucher =
  (uri: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const wallet = getSelectedCurrencyWallet(getState())
    if (wallet?.currencyInfo.currencyCode !== 'BTC') {
      Actions.push(WALLET_LIST_SCENE)
      throw new Error(strings.azteco_btc_only)
    }
    const scene = holdScene()
    const { publicAddress } = await wallet.getReceiveAddress()
    const { ok, status } = await fetch(`${uri}${publicAddress}`)
    if (!isHere()) return
    scene.push(WALLET_LIST_SCENE)
    if (!ok) throw new Error(status === 400 ? strings.azteco_invalid_code : strings.azteco_service_unavailable)
    showToast(strings.azteco_success)
  }
