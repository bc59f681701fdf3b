import type { ZelkTransaction } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { checkPasswordRecovery } from '../actions/account/checkPasswordRecovery'
import { newTransactionsRequest, refreshTransactionsRequest } from '../actions/transactions/transactionList'
import { showContractCall } from '../actions/walletConnect/showContractCall'
import { refreshReceiveAddressRequest } from '../actions/wallets/refreshReceiveAddressRequest'
import { refreshWallet } from '../actions/wallets/refreshWallet'
import { updateWalletLoadingProgress } from '../actions/wallets/updateWalletLoadingProgress'
import { isReceivedTransaction } from '../helpers/transactions'
import type { Dispatch } from '../state/thunk'

/** Hands a wallet's news to the state. */
export function watchWallet(wallet: ZelkCurrencyWallet, dispatch: Dispatch): () => void {
  const { id } = wallet
  const refresh = () => dispatch(refreshWallet(id))
  const refreshAddress = () => void dispatch(refreshReceiveAddressRequest(id))

  const handleTransactions = (event: string, count: string) => (transactions: ZelkTransaction[]) => {
    const lines = transactions.map(({ txid }) => `${id} - ${event} with TXID: ${txid}`)
    if (lines.length === 0) lines.push(`${id} - ${event}: No transactions`)
    // One entry, since a first sync may bring thousands.
    console.log([`${id} - ${event}, ${count}: ${transactions.length}`, ...lines].join('\n'))
    refreshAddress()
    void dispatch(refreshTransactionsRequest(id, transactions))
    refresh()
  }

  const handleNew = handleTransactions('onNewTransactions', "num of new tx's")
  const cleanups = [
    wallet.on('newTransactions', (transactions) => {
      handleNew(transactions)
      void dispatch(newTransactionsRequest(id, transactions))
      const last = transactions.at(-1)
      if (last != null && isReceivedTransaction(last)) void dispatch(checkPasswordRecovery())
    }),
    wallet.on('transactionsChanged', handleTransactions('onTransactionsChanged', "num of tx's changed")),
    wallet.on('addressChanged', refreshAddress),
    wallet.on('wcNewContractCall', (call) => void dispatch(showContractCall(call))),
    wallet.watch('syncRatio', (ratio) => {
      console.log(`${id} - onAddressesChecked with progress ratio: ${ratio}`)
      if (ratio > 0) dispatch(updateWalletLoadingProgress(id, ratio))
    }),
    wallet.watch('balances', refresh),
    wallet.watch('fiatCurrencyCode', refresh),
    wallet.watch('blockHeight', (height) => {
      console.log(`${id} - onBlockHeightChanged with height:${height}`)
      refresh()
    }),
    wallet.watch('name', (name) => {
      console.log(`${id} - onWalletNameChanged with new name:${name ?? ''}`)
      refresh()
    }),
  ]
  return () => cleanups.forEach((cleanup) => cleanup())
}
