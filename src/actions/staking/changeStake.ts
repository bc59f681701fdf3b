import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showToast } from '../../components/themed/showToast'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** One change of each kind runs at a time, whatever its amount. */
export const getStakeName = (walletId: string, change: 'add' | 'remove'): string => `${change} stake of ${walletId}`

/** Sends what stakes or unstakes an amount. */
export const changeStake =
  (wallet: ZelkCurrencyWallet, transaction: ZelkTransaction, change: 'add' | 'remove'): ThunkAction<Promise<void>> =>
  async (_dispatch, getState) => {
    const { isSameUser } = holdAccount(getState)
    await wallet.broadcastTx(await wallet.signTx(transaction))
    if (isSameUser()) showToast(change === 'add' ? strings.staking_success : strings.staking_unstake_success)
  }
