import { setEnabledTokens } from './enabledTokensFile'
import { refreshWallet } from './refreshWallet'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

export const setWalletEnabledTokens =
  (walletId: string, tokens: string[], disabledTokens: string[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    dispatch({ type: 'MANAGE_TOKENS_START' })
    try {
      await setEnabledTokens(account.currencyWallets[walletId], tokens, disabledTokens)
    } finally {
      if (isHere()) dispatch({ type: 'MANAGE_TOKENS_SUCCESS' })
    }
    if (!isHere()) return
    dispatch({ type: 'UPDATE_WALLET_ENABLED_TOKENS', data: { walletId, tokens } })
    dispatch(refreshWallet(walletId))
  }
