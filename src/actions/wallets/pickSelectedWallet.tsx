import type { PickedWallet } from './createFromPicker'
import { selectWalletFromModal } from './selectWallet'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Lets the user select another wallet for the scene in front. */
export const pickSelectedWallet = (): ThunkAction<Promise<void>> => async (dispatch) => {
  const picked = await OverlayHost.show<Partial<PickedWallet>>((bridge) => <WalletListModal bridge={bridge} headerTitle={strings.select_wallet} />)
  if (picked.walletId != null && picked.currencyCode != null) dispatch(selectWalletFromModal(picked.walletId, picked.currencyCode))
}
