import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkSpendInfo, ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { FIO_STR } from '../../helpers/constants'
import { addToFioAddressCache } from '../../helpers/fio/fioAddressCache'
import { recordSend } from '../../helpers/fio/fioRecords'
import { getRequestCodes } from '../../helpers/fio/fioRequests'
import { recordRequestPayment } from '../../helpers/fio/paidRequests'
import type { RequestPayment } from '../../helpers/fio/paidRequests'
import type { FioRequest, FioSender } from '../../state/types/fio'

interface SentPayment {
  account: ZelkAccount
  wallet: ZelkCurrencyWallet
  transaction: ZelkTransaction
  spendInfo: ZelkSpendInfo
  fioSender?: FioSender
  /** What the payment answers. */
  fioRequest?: FioRequest
}

export function describeRequestPayment(request: FioRequest, walletId: string, txid: string, memo = ''): RequestPayment {
  const { content, fio_request_id: fioRequestId, payee_fio_address, payer_fio_address, payer_fio_public_key } = request
  const { chainCode, tokenCode } = getRequestCodes(request)
  const sendInfo = {
    payeeFioAddress: payee_fio_address,
    payerPublicAddress: payer_fio_public_key,
    payeePublicAddress: content.payee_public_address,
    amount: content.amount,
    currencyCode: tokenCode,
    chainCode,
    txid,
    memo,
    fioRequestId,
  }
  return { walletId, fioAddress: payer_fio_address, sendInfo }
}

/** Remembers the FIO address that was paid, and tells its owner who paid and what for. */
export async function recordPayment({ account, fioRequest, fioSender, spendInfo, transaction, wallet }: SentPayment): Promise<void> {
  const [{ nativeAmount = '0', otherParams, publicAddress = '' } = {}] = spendInfo.spendTargets
  const payeeFioAddress = otherParams?.fioAddress
  if (payeeFioAddress == null) return
  addToFioAddressCache(account, [payeeFioAddress]).catch((error: unknown) => console.log('Could not remember a FIO address:', String(error)))

  const { currencyCode, txid } = transaction
  if (fioSender == null || (fioSender.skipRecord && fioRequest == null && currencyCode !== FIO_STR)) return
  const { fioAddress, fioWallet, memo } = fioSender
  if (fioRequest != null) return await recordRequestPayment(account, fioWallet, describeRequestPayment(fioRequest, wallet.id, txid, memo))
  await recordSend(fioWallet, fioAddress, {
    payeeFioAddress,
    payerPublicAddress: wallet.publicWalletInfo.keys.publicKey,
    payeePublicAddress: publicAddress,
    amount: await wallet.nativeToDenomination(nativeAmount, currencyCode),
    currencyCode,
    chainCode: wallet.currencyInfo.currencyCode,
    txid,
    memo,
  })
}
