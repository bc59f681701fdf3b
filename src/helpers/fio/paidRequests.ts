import { recordSend } from './fioRecords'
import type { FioSendInfo } from './fioRecords'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'

/** The payment of a request, as the network is to be told of it. */
interface PaidRequest {
  fioAddress: string
  sendInfo: FioSendInfo & { fioRequestId: number }
}
interface PaidRequests {
  [fioRequestId: string]: PaidRequest | undefined
}

const unrecordedFile = makeSettingsFile<PaidRequests>({
  fileName: 'UnrecordedFioRequests.json',
  getStore: (account) => account.fileStore,
  parse: (json) => json as PaidRequests,
})

/** What is paid, but still pending for the network, since the line dropped before it was told. */
export const getUnrecordedRequests = async (account: ZelkAccount): Promise<PaidRequests> => (await unrecordedFile.find(account)) ?? {}

/** Tells the network that a request is paid. Until it knows, the account does: the request would be paid again. */
export async function recordPaidRequest(account: ZelkAccount, fioWallet: ZelkCurrencyWallet | undefined, request: PaidRequest): Promise<void> {
  const { fioAddress, sendInfo } = request
  const keep = (kept: PaidRequest | undefined) =>
    unrecordedFile
      .change(account, (requests) => ({ ...requests, [sendInfo.fioRequestId]: kept }))
      .catch((error: unknown) => console.log('Could not remember a paid request:', String(error)))
  await keep(request)
  await recordSend(fioWallet, fioAddress, sendInfo)
  await keep(undefined) // JSON leaves it out
}
