import { parseScannedUri, qrCodeScanned } from './parseScannedUri'
import { ScanModal } from '../../components/scan/ScanModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { coinsOf } from '../../helpers/filters'
import { SPECIAL_CURRENCY_INFO } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import { selectWalletFromModal } from '../wallets/selectWallet'

const scan = (options: { isAlbum?: boolean; isTextInput?: boolean }) =>
  OverlayHost.show<string | undefined>((bridge) => <ScanModal {...options} bridge={bridge} title={strings.scan_qr_label} />)

/** Does what a code asks for, with the selected wallet. */
export const scanCode = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { isHere } = holdAccount(getState)
  Actions.drawerClose()
  const text = await scan({ isAlbum: false })
  if (text != null && isHere()) await dispatch(parseScannedUri(text))
}

const sweepableCodes = coinsOf(Object.values(SPECIAL_CURRENCY_INFO).flatMap(({ chainCode, isPrivateKeySweepable }) => (isPrivateKeySweepable ? chainCode : [])))

/** Has the user choose a wallet for the money of a scanned or typed key. */
export const scanPrivateKey = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { isHere } = holdAccount(getState)
  const { currencyCode, walletId } = await OverlayHost.show<{ walletId?: string; currencyCode?: string }>((bridge) => (
    <WalletListModal showCreateWallet allowedCurrencyCodes={sweepableCodes} bridge={bridge} headerTitle={strings.select_wallet} />
  ))
  if (walletId == null || currencyCode == null || !isHere()) return
  dispatch(selectWalletFromModal(walletId, currencyCode))
  const text = await scan({ isTextInput: true })
  if (text != null && isHere()) await dispatch(qrCodeScanned(text))
}
