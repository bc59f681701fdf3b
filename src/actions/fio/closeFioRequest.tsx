import { offerBundledTxs } from './offerBundledTxs'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showToast } from '../../components/themed/showToast'
import { cancelFioRequest, runFioAction } from '../../helpers/fio/fioActions'
import { FIO_NO_BUNDLED_ERR_CODE, FioError } from '../../helpers/fio/FioError'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import { runOnce } from '../../state/runningActions'
import type { ThunkAction } from '../../state/thunk'
import type { FioRequest } from '../../state/types/fio'

/** Undefined when the user has closed the question. */
export async function askToClose(isSent: boolean): Promise<boolean | undefined> {
  const answer = await OverlayHost.show<'yes' | 'no' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ yes: { label: strings.yes }, no: { label: isSent ? strings.no : strings.string_cancel_cap } }}
      message={isSent ? strings.fio_cancel_request_message : strings.fio_reject_request_message}
      title={strings.fio_reject_request_title}
    />
  ))
  return answer && answer === 'yes'
}

/** Rejects what somebody asks for, or takes back what the user has asked for. Resolves true once that is done. */
export const closeFioRequest = (fioRequest: FioRequest, isSent: boolean): ThunkAction<Promise<boolean | undefined>> =>
  runOnce(`close request ${fioRequest.fio_request_id}`, async (dispatch, getState) => {
    const { account, isHere, isSameUser } = holdAccount(getState)
    const { fio_request_id: fioRequestId, fioWalletId = '', payee_fio_address, payer_fio_address: payerFioAddress } = fioRequest
    if (!getState().network.isConnected) throw new Error(strings.fio_network_alert_text)
    const fioWallet = account.currencyWallets[fioWalletId]
    if (fioWallet == null) throw new Error(isSent ? strings.fio_wallet_missing_for_fio_request : strings.err_no_address_title)
    const ownAddress = isSent ? payee_fio_address : payerFioAddress

    if (isSent) {
      try {
        await cancelFioRequest(fioWallet, Number(fioRequestId), ownAddress)
      } catch (error) {
        if (!(error instanceof FioError) || error.code !== FIO_NO_BUNDLED_ERR_CODE) throw error
        if (isHere()) void offerBundledTxs(fioWallet, ownAddress)
        return false
      }
    } else {
      const { fee } = await runFioAction(fioWallet, strings.fio_reject_request_error, 'getFeeForRejectFundsRequest', { payerFioAddress })
      if (fee !== 0) {
        if (isHere()) void offerBundledTxs(fioWallet, ownAddress)
        return false
      }
      await runFioAction(fioWallet, strings.fio_reject_request_error, 'rejectFundsRequest', { fioRequestId, payerFioAddress })
    }
    if (!isSameUser()) return true
    dispatch({ type: 'FIO/CLOSE_REQUEST', data: { kind: isSent ? 'SENT' : 'PENDING', id: fioRequestId } })
    showToast(isSent ? strings.fio_cancel_status : strings.fio_reject_status)
    return true
  })
