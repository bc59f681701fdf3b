import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import { validatePassword } from '../account/validatePassword'

export const showSeed =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const wallet = getState().core.account.currencyWallets[walletId]
    const isOwner = await dispatch(
      validatePassword({
        title: strings.fragment_wallets_get_seed_title,
        submitLabel: strings.fragment_wallets_get_seed_wallet,
        warning: strings.fragment_wallets_get_seed_warning_message,
      }),
    )
    if (!isOwner) return
    await OverlayHost.show<string | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.string_ok_cap } }}
        message={wallet.displayPrivateSeed}
        title={strings.fragment_wallets_get_seed_wallet}
      />
    ))
  }
