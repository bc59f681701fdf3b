import { upsertWallets } from './refreshWallet'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

export const renameWallet =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const wallet = getState().core.account.currencyWallets[walletId]

    async function handleSubmit(name: string): Promise<boolean> {
      await wallet.renameWallet(name.trim())
      dispatch(upsertWallets([wallet])) // at once: a refresh may wait for others
      return true
    }
    await OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        autoCorrect={false}
        bridge={bridge}
        initialValue={wallet.name ?? ''}
        inputLabel={strings.fragment_wallets_rename_wallet}
        returnKeyType="go"
        title={strings.fragment_wallets_rename_wallet}
        onSubmit={handleSubmit}
      />
    ))
  }
