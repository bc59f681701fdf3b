import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showWarning } from '../../components/themed/showError'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** Asks for the same payment again, with a higher fee. */
export async function makeReplacement(wallet: ZelkCurrencyWallet, transaction: ZelkTransaction): Promise<ZelkTransaction> {
  const { metadata, spendTargets = [], swapData, txid } = transaction
  if (spendTargets.length === 0) throw new Error('Missing spend target data.')
  return await wallet.makeSpend({
    currencyCode: spendTargets[0].currencyCode,
    spendTargets: spendTargets.map(({ nativeAmount, publicAddress, uniqueIdentifier }) => ({ nativeAmount, publicAddress, uniqueIdentifier })),
    rbfTxid: txid,
    metadata,
    swapData,
  })
}

/** Once the money is out, it counts as sent, whatever becomes of its record. */
export const sendReplacement =
  (wallet: ZelkCurrencyWallet, unsigned: ZelkTransaction): ThunkAction<Promise<ZelkTransaction>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const sent = await wallet.broadcastTx(await wallet.signTx(unsigned))
    try {
      await wallet.saveTx(sent)
    } catch (error) {
      if (isHere()) showWarning(error)
    }
    return sent
  }
