import { confirmWalletAction } from './confirmWalletAction'
import { deleteWallet } from './deleteWallet'
import { B } from '../../components/themed/B'
import { getWalletName } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

export const showDeleteWalletModal =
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
    if (isConfirmed) await dispatch(deleteWallet(walletId))
  }
