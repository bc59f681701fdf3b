import { showDeleteWalletModal } from './showDeleteWalletModal'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { ModalMessage } from '../../components/themed/ModalMessage'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { FIO_WALLET_TYPE } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** Asks first, and tells what goes with the wallet. The last one has to stay. */
export const archiveWallet =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const { byId } = getState().ui.wallets
    if (Object.keys(byId).length === 1) {
      await OverlayHost.show<string | undefined>((bridge) => (
        <ButtonsModal closeArrow bridge={bridge} buttons={{}} title={strings.cannot_delete_last_wallet_modal_title}>
          <ModalMessage>{strings.cannot_delete_last_wallet_modal_message_part_1}</ModalMessage>
          <ModalMessage>{strings.cannot_delete_last_wallet_modal_message_part_2}</ModalMessage>
        </ButtonsModal>
      ))
      return
    }
    const { currencyCode, type } = byId[walletId]
    const extraMessages = []
    if (type === FIO_WALLET_TYPE && (await hasFioAddress(account.currencyWallets[walletId]))) {
      extraMessages.push(strings.fragmet_wallets_delete_fio_extra_message_mobile)
    }
    if (!isHere()) return
    if (currencyCode.toLowerCase() === 'eth') extraMessages.push(strings.fragmet_wallets_delete_eth_extra_message)
    await dispatch(showDeleteWalletModal(walletId, ...extraMessages))
  }

async function hasFioAddress(wallet?: ZelkCurrencyWallet): Promise<boolean> {
  try {
    const names = await wallet?.otherMethods.getFioAddressNames?.()
    return names != null && names.length > 0
  } catch (error) {
    console.log(String(error))
    return false
  }
}
