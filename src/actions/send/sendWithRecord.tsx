import { signBroadcastAndSave } from './signBroadcastAndSave'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { FIO_STR } from '../../helpers/constants'
import { FIO_NO_BUNDLED_ERR_CODE, FioError } from '../../helpers/fio/FioError'
import { checkRecordSendFee } from '../../helpers/fio/fioRecords'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import type { FioSender } from '../../state/types/fio'

/** Sends to a FIO address, whose owner hears who paid. Whoever has no bundled transactions left for that may still pay. */
export const sendWithRecord =
  (fioSender: FioSender, walletId: string, currencyCode: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const { guiMakeSpendInfo, transaction } = getState().ui.scenes.sendConfirmation
    // what was confirmed may have changed meanwhile
    const isSame = () => isHere() && getState().ui.scenes.sendConfirmation.transaction === transaction

    const { fioAddress, fioWallet } = fioSender
    let skipRecord = false
    if (guiMakeSpendInfo.fioPendingRequest == null && fioWallet != null) {
      try {
        await checkRecordSendFee(fioWallet, fioAddress)
      } catch (error) {
        if (!isSame()) return
        if (!(error instanceof FioError) || error.code !== FIO_NO_BUNDLED_ERR_CODE || currencyCode === FIO_STR) return showError(error)
        const answer = await OverlayHost.show<'ok' | 'cancel' | undefined>((bridge) => (
          <ButtonsModal
            bridge={bridge}
            buttons={{ ok: { label: strings.legacy_address_modal_continue }, cancel: { label: strings.string_cancel_cap } }}
            message={`${strings.fio_no_bundled_non_fio_err_msg} ${strings.fio_no_bundled_add_err_msg}`}
            title={strings.fio_no_bundled_err_msg}
          />
        ))
        if (answer !== 'ok') return
        skipRecord = true
      }
    }
    if (isSame()) await dispatch(signBroadcastAndSave({ ...fioSender, skipRecord }, walletId, currencyCode))
  }
