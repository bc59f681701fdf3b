import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { strings } from '../../locales/strings'
import { holdScene } from '../../navigation/Actions'
import { FIO_ADDRESS_SETTINGS } from '../../navigation/sceneKeys'

/** For whoever wants more of a FIO address than it has bundled transactions for: they can be bought, and the scene stays open below. */
export async function offerBundledTxs(fioWallet: ZelkCurrencyWallet, fioAddressName: string): Promise<void> {
  const scene = holdScene()
  const answer = await OverlayHost.show<'ok' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ ok: { label: strings.title_fio_add_bundled_txs } }}
      closeArrow
      message={strings.fio_no_bundled_add_err_msg}
      title={strings.fio_no_bundled_err_msg}
    />
  ))
  if (answer === 'ok') scene.push(FIO_ADDRESS_SETTINGS, { showAddBundledTxs: true, fioWallet, fioAddressName })
}
