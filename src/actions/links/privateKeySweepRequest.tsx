import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { strings } from '../../locales/strings'
import { getSelectedCurrencyWallet } from '../../state/selectors/wallets'
import type { ThunkAction } from '../../state/thunk'

/** Offers to move all that the keys hold into the selected wallet. */
export const privateKeySweepRequest =
  (privateKeys: string[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const wallet = getSelectedCurrencyWallet(getState())!
    async function sweep() {
      const unsigned = await wallet.sweepPrivateKeys({ privateKeys, spendTargets: [] })
      await wallet.broadcastTx(await wallet.signTx(unsigned))
      return true
    }
    await OverlayHost.show<'confirm' | 'cancel' | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ confirm: { label: strings.private_key_modal_import, onPress: sweep }, cancel: { label: strings.private_key_modal_cancel } }}
        message={strings.private_key_modal_sweep_from_private_address_message}
        title={strings.private_key_modal_sweep_from_private_address}
      />
    ))
    dispatch({ type: 'ENABLE_SCAN' })
  }
