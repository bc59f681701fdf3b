import { askSender } from './askSender'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { FIO_STR } from '../../helpers/constants'
import { FIO_NO_BUNDLED_ERR_CODE, FioError } from '../../helpers/fio/FioError'
import { checkRecordSendFee } from '../../helpers/fio/fioRecords'
import { strings } from '../../locales/strings'
import type { FioSender } from '../../state/types/fio'

/**
 * The owner of a FIO address hears who paid. Whoever has no bundled transactions left for that may still pay: resolves whether they do
 * so without a record, or nothing when they would rather not pay.
 */
export async function askToSkipRecord(
  { fioAddress, fioWallet }: FioSender,
  currencyCode: string,
  isWanted: () => boolean,
  isHere: () => boolean,
): Promise<boolean | undefined> {
  if (fioWallet == null) return false
  try {
    await checkRecordSendFee(fioWallet, fioAddress)
    return false
  } catch (error) {
    if (!isWanted()) return
    if (!isHere() || !(error instanceof FioError) || error.code !== FIO_NO_BUNDLED_ERR_CODE || currencyCode === FIO_STR) throw error
  }
  const answer = await askSender<'ok' | 'cancel' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ ok: { label: strings.legacy_address_modal_continue }, cancel: { label: strings.string_cancel_cap } }}
      message={`${strings.fio_no_bundled_non_fio_err_msg} ${strings.fio_no_bundled_add_err_msg}`}
      title={strings.fio_no_bundled_err_msg}
    />
  ))
  return answer === 'ok' ? true : undefined
}
