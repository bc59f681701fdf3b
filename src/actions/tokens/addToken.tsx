import { OverlayHost } from '../../components/themed/OverlayHost'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { SPECIAL_CURRENCY_INFO } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import type { PickedWallet } from '../wallets/createFromPicker'
import { selectWalletFromModal } from '../wallets/selectWallet'

const allowedCurrencyCodes = Object.values(SPECIAL_CURRENCY_INFO)
  .filter((info) => info.isCustomTokensSupported && !info.isAccountActivationRequired && !info.keysOnlyMode)
  .map(({ chainCode }) => chainCode)

/** Asks for the wallet that gets the token, and goes on to its tokens. */
export const addToken =
  (openTokens: (walletId: string) => void): ThunkAction<Promise<void>> =>
  async (dispatch) => {
    const { currencyCode, walletId } = await OverlayHost.show<Partial<PickedWallet>>((bridge) => (
      <WalletListModal showCreateWallet allowedCurrencyCodes={allowedCurrencyCodes} bridge={bridge} headerTitle={strings.select_wallet} />
    ))
    if (currencyCode == null || walletId == null) return
    dispatch(selectWalletFromModal(walletId, currencyCode))
    openTokens(walletId)
  }
