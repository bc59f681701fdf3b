import { launchBitPay } from './launchBitPay'
import type { LookUp } from './makeLookUp'
import { openPayment } from './openPayment'
import { paymentProtocolUriReceived } from './paymentProtocolUriReceived'
import type { ZelkParsedUri } from '../../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { isProcessorInvoice } from '../../helpers/merchants'
import type { ThunkAction } from '../../state/thunk'

/** Opens the payment that a merchant asks a wallet for, in whichever way the merchant speaks. */
export const payInvoice =
  (parsedUri: ZelkParsedUri, wallet: ZelkCurrencyWallet, lookUp: LookUp): ThunkAction<Promise<void>> =>
  async (dispatch) => {
    const { paymentProtocolURL = '' } = parsedUri
    if (isProcessorInvoice(paymentProtocolURL)) return await dispatch(launchBitPay(paymentProtocolURL, { wallet, lookUp }))
    const { isWanted, wait } = lookUp
    const invoice = await paymentProtocolUriReceived(parsedUri, wallet, wait)
    if (invoice == null || !isWanted()) return
    const params = { guiMakeSpendInfo: invoice, selectedWalletId: wallet.id, selectedCurrencyCode: wallet.currencyInfo.currencyCode }
    await wait(dispatch(openPayment({ ...params, lockTilesMap: { address: true, wallet: true } }, isWanted)))
  }
