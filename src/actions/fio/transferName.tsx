import type { ReactNode } from 'react'

import { updateFioName } from './updateFioName'
import type { ZelkSpendAction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { ModalMessage } from '../../components/themed/ModalMessage'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { strings } from '../../locales/strings'
import { holdScene } from '../../navigation/Actions'
import { FIO_ADDRESS_LIST } from '../../navigation/sceneKeys'
import { endAction } from '../../state/runningActions'
import type { ThunkAction } from '../../state/thunk'
import { openPayment } from '../send/openPayment'

interface Options {
  fioWallet: ZelkCurrencyWallet
  action: ZelkSpendAction
  fee: number
  /** What the send scene tells of the name. */
  tile: { label: string; value: string }
  successTitle: string
  successName: ReactNode
  /** Until the user cancels the transfer. */
  isWanted: () => boolean
}

/** What the scenes of a name hear once it belongs to somebody else: nobody should go on to pay for it. */
export const getTransferredName = (fioName: string): string => `transferred ${fioName}`

/** The new owner is entered and confirmed like a payment's recipient. Tells whether it came to that. */
export const transferName =
  ({ fioWallet, action, fee, isWanted, tile, successName, successTitle }: Options): ThunkAction<Promise<boolean>> =>
  async (dispatch) => {
    const scene = holdScene()
    if (!fee) {
      showError(strings.fio_get_fee_err_msg)
      return false
    }
    const { currencyCode } = fioWallet.currencyInfo
    async function afterTransferSuccess() {
      const fioName = action.name === 'transferFioDomain' ? action.params.fioDomain : action.params.fioAddress
      endAction(getTransferredName(fioName))
      dispatch(forgetName(fioName))
      await OverlayHost.show<'ok' | undefined>((bridge) => (
        <ButtonsModal bridge={bridge} buttons={{ ok: { label: strings.string_ok_cap } }} title={successTitle}>
          <ModalMessage>
            {successName} {strings.fio_domain_transferred.toLowerCase()}
          </ModalMessage>
        </ButtonsModal>
      ))
      if (payment?.isInFront()) payment.jump(FIO_ADDRESS_LIST)
      else payment?.close()
    }
    const payment = await dispatch(
      openPayment(
        {
          guiMakeSpendInfo: { nativeAmount: '', currencyCode, otherParams: { action }, onDone: () => void afterTransferSuccess() },
          selectedWalletId: fioWallet.id,
          selectedCurrencyCode: currencyCode,
          lockTilesMap: { wallet: true },
          hiddenTilesMap: { amount: true, fioAddressSelect: true },
          infoTiles: [tile],
        },
        () => scene.isInFront() && isWanted(),
      ),
    )
    return payment != null
  }

/** A new owner, who may be another wallet of the account, starts without connections. */
const forgetName =
  (fioName: string): ThunkAction<void> =>
  (dispatch, getState) => {
    const known = getState().ui.fio.connectedWalletsByFioAddress[fioName]
    if (known != null) {
      const ccWalletMap = Object.fromEntries(Object.keys(known).map((fullCurrencyCode) => [fullCurrencyCode, '']))
      dispatch({ type: 'FIO/UPDATE_CONNECTED_WALLETS_FOR_FIO_ADDRESS', data: { fioAddress: fioName, ccWalletMap } })
    }
    dispatch(updateFioName(fioName))
  }
