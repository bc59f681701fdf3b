import { confirmWalletAction } from './confirmWalletAction'
import { selectExistingWallet } from './selectExistingWallet'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { B } from '../../components/themed/B'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { ModalMessage } from '../../components/themed/ModalMessage'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { FIO_WALLET_TYPE } from '../../helpers/constants'
import { getWalletName } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { holdScene } from '../../navigation/Actions'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** Asks first, and tells what goes with the wallet. The last one has to stay. */
export const archiveWallet =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const scene = holdScene()
    const { byId } = getState().ui.wallets
    if (Object.keys(byId).length === 1) return await refuse()
    const { currencyCode, type } = byId[walletId]
    const extraMessages = []
    if (type === FIO_WALLET_TYPE) {
      const isNamed = getState().ui.scenes.fioAddress.fioAddresses.some((name) => name.walletId === walletId)
      if (isNamed || (await hasFioAddress(account.currencyWallets[walletId]))) extraMessages.push(strings.fragmet_wallets_delete_fio_extra_message_mobile)
    }
    if (!isHere() || !scene.isInFront()) return
    if (currencyCode.toLowerCase() === 'eth') extraMessages.push(strings.fragmet_wallets_delete_eth_extra_message)
    await dispatch(showDeleteWalletModal(walletId, ...extraMessages))
  }

async function refuse(): Promise<void> {
  await OverlayHost.show<string | undefined>((bridge) => (
    <ButtonsModal closeArrow bridge={bridge} buttons={{}} title={strings.cannot_delete_last_wallet_modal_title}>
      <ModalMessage>{strings.cannot_delete_last_wallet_modal_message_part_1}</ModalMessage>
      <ModalMessage>{strings.cannot_delete_last_wallet_modal_message_part_2}</ModalMessage>
    </ButtonsModal>
  ))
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
    // another tab may have archived wallets meanwhile
    const { activeWalletIds } = getState().core.account
    if (!isConfirmed || !activeWalletIds.includes(walletId)) return
    if (activeWalletIds.length === 1) await refuse()
    else await dispatch(deleteWallet(walletId))
  }

/** "Archive" for the user: the account keeps the wallet's keys. */
export const deleteWallet =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      await getState().core.account.changeWalletStates({ [walletId]: { deleted: true } })
      dispatch(selectExistingWallet())
    } catch (error) {
      showError(error)
    }
  }
