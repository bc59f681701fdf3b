import { confirmWalletAction } from './confirmWalletAction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { B } from '../../components/themed/B'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { ModalMessage } from '../../components/themed/ModalMessage'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { FIO_WALLET_TYPE } from '../../helpers/constants'
import { getWalletName } from '../../helpers/wallets'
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

const showDeleteWalletModal =
  (walletId: string, ...extraMessages: string[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const name = getWalletName(getState().core.account.currencyWallets[walletId])
    const question = (
      <>
        {strings.fragmet_wallets_delete_wallet_first_confirm_message_mobile}
        <B>{`${name}?`}</B>
      </>
    )
    const isConfirmed = await confirmWalletAction(strings.fragment_wallets_delete_wallet, strings.string_archive, question, ...extraMessages)
    if (isConfirmed) await dispatch(deleteWallet(walletId))
  }

/** "Archive" for the user: the account keeps the wallet's keys. */
export const deleteWallet =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    try {
      await account.changeWalletStates({ [walletId]: { deleted: true } })
    } catch (error) {
      showError(error)
      return
    }
    // what is selected has to exist
    const [next] = Object.values(account.currencyWallets)
    if (next == null || !isHere() || getState().ui.wallets.selectedWalletId !== walletId) return
    dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: next.id, currencyCode: next.currencyInfo.currencyCode } })
  }
