import { launchBitPay } from './launchBitPay'
import { openPayment } from './openPayment'
import { paymentProtocolUriReceived } from './paymentProtocolUriReceived'
import type { ZelkParsedUri } from '../../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { isProcessorInvoice } from '../../helpers/merchants'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** Opens the payment that a merchant asks a wallet for, in whichever way the merchant speaks. */
export const payInvoice =
  (parsedUri: ZelkParsedUri, wallet: ZelkCurrencyWallet, isWanted: () => boolean): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { paymentProtocolURL = '' } = parsedUri
    if (isProcessorInvoice(paymentProtocolURL)) return await dispatch(launchBitPay(paymentProtocolURL, { wallet, isWanted }))
    const { isHere } = holdAccount(getState)
    const isStillWanted = () => isHere() && isWanted()
    const invoice = await paymentProtocolUriReceived(parsedUri, wallet, isStillWanted)
    if (invoice == null || !isStillWanted()) return
    const params = { guiMakeSpendInfo: invoice, selectedWalletId: wallet.id, selectedCurrencyCode: wallet.currencyInfo.currencyCode }
    await dispatch(openPayment({ ...params, lockTilesMap: { address: true, wallet: true } }, isWanted))
  }
