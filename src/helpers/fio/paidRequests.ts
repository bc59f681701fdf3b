import { recordSend } from './fioRecords'
import type { FioSendInfo } from './fioRecords'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'
import type { FioRequest } from '../../state/types/fio'

/** The payment of a request, as the network is to be told of it. */
export interface RequestPayment {
  walletId: string // that pays
  fioAddress: string
  sendInfo: FioSendInfo & { fioRequestId: number }
}
interface RequestPayments {
  [fioRequestId: string]: RequestPayment | undefined
}

const unrecordedFile = makeSettingsFile<RequestPayments>({
  fileName: 'UnrecordedFioRequests.json',
  getStore: (account) => account.fileStore,
  parse: (json) => json as RequestPayments,
})

const keep = (account: ZelkAccount, id: number, payment?: RequestPayment): Promise<unknown> =>
  unrecordedFile
    .change(account, (payments) => ({ ...payments, [id]: payment })) // JSON leaves out what is undefined
    .catch((error: unknown) => console.log('Could not remember the payment of a request:', String(error)))

/** Before the money goes out, since the line may drop at any moment after: until the network knows of the payment, the account does. The request would be paid again. */
export const keepRequestPayment = (account: ZelkAccount, payment: RequestPayment) => keep(account, payment.sendInfo.fioRequestId, payment)

/** The payments that have gone out for these requests, though the network still calls them open. */
export async function findUnrecordedPayments(account: ZelkAccount, requests: FioRequest[]): Promise<RequestPayments> {
  const payments = (await unrecordedFile.find(account)) ?? {}
  const found: RequestPayments = {}
  for (const { fio_request_id: id } of requests) {
    const payment = payments[id]
    if (payment == null) continue
    const { currencyCode, txid } = payment.sendInfo
    const sent = await account.currencyWallets[payment.walletId]?.getTransactions({ currencyCode, searchString: txid })
    if (sent?.length > 0) found[id] = payment
  }
  return found
}

/** By txid. Those that failed are tried again. */
const records = new Map<string, Promise<void>>()

/** Tells the network that a request is paid. On a slow line each list that opens asks for the same, perhaps before the payment itself. */
export async function recordRequestPayment(account: ZelkAccount, fioWallet: ZelkCurrencyWallet | undefined, payment: RequestPayment): Promise<void> {
  const { fioAddress, sendInfo } = payment
  const { fioRequestId, txid } = sendInfo
  const record = records.get(txid) ?? recordSend(fioWallet, fioAddress, sendInfo)
  records.set(txid, record)
  try {
    await record
  } catch (error) {
    records.delete(txid)
    throw error
  }
  await keep(account, fioRequestId)
}
