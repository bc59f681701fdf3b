import { getFioMethods } from './fioActions'
import { findUnrecordedPayments, recordRequestPayment } from './paidRequests'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { strings } from '../../locales/strings'
import type { FioRequest } from '../../state/types/fio'
import type { Theme } from '../../theme/Theme'
import { formatNumber } from '../numberFormat'
import { longestText } from '../text'

export const isSentFioRequest = (status: string): boolean => status === 'sent_to_blockchain'
export const isRejectedFioRequest = (status: string): boolean => status === 'rejected'

/** What has become of a request that the user sent. */
export function describeStatus(status: string, { dangerText, textLink, warningText }: Theme, rejectedColor = dangerText): { text: string; color: string } {
  if (isSentFioRequest(status)) return { text: strings.fragment_transaction_list_receive_prefix, color: textLink }
  if (isRejectedFioRequest(status)) return { text: strings.fio_reject_status, color: rejectedColor }
  return { text: strings.fragment_wallet_unconfirmed, color: warningText }
}

/** The currency that is asked for, and its chain. Anybody may have written the request. */
export function getRequestCodes({ content: { chain_code, token_code } }: FioRequest): { chainCode: string; tokenCode: string } {
  const tokenCode = (token_code || chain_code).toUpperCase()
  return { chainCode: (chain_code || token_code).toUpperCase(), tokenCode }
}

/** Whether somebody asks for a number of coins, and not for words. */
export const hasAmount = ({ content }: FioRequest): boolean => /^(\d+\.?\d*|\.\d+)$/.test(content.amount)

/** Words stay as somebody wrote them. */
export const formatRequestedAmount = (request: FioRequest): string => (hasAmount(request) ? formatNumber(request.content.amount) : request.content.amount)

const contentFields = ['amount', 'chain_code', 'memo', 'payee_public_address', 'token_code'] as const

/** Anybody may have written the request: a missing text would end the list, and one without an end the app. */
const readContent = (content: FioRequest['content']) =>
  Object.fromEntries(contentFields.map((field) => [field, String(content[field] ?? '').slice(0, longestText)])) as FioRequest['content']

const pageSize = 50

/** A page of what was asked of a wallet's names, or by them. Past the end it is empty. What the network doesn't know to be paid is recorded again in place of being listed. */
export async function fetchFioRequests(account: ZelkAccount, wallet: ZelkCurrencyWallet, kind: 'PENDING' | 'SENT', page: number): Promise<FioRequest[]> {
  const type = wallet.currencyInfo.defaultSettings?.fioRequestsTypes?.[kind] ?? kind
  const requests = await getFioMethods(wallet).getFioRequests(type, page, pageSize)
  const unrecorded = kind === 'PENDING' ? await findUnrecordedPayments(account, requests) : {}
  return requests.flatMap((request) => {
    const payment = unrecorded[request.fio_request_id]
    if (payment == null) return { ...request, content: readContent(request.content), fioWalletId: wallet.id }
    recordRequestPayment(account, wallet, payment).catch((error: unknown) => console.log('Could not record a paid request:', String(error)))
    return []
  })
}

/** Another device, or another tab, may have paid or rejected it. */
export async function isStillPending(account: ZelkAccount, wallet: ZelkCurrencyWallet, { fio_request_id }: FioRequest): Promise<boolean> {
  for (let page = 1; ; page++) {
    const requests = await fetchFioRequests(account, wallet, 'PENDING', page)
    if (requests.length === 0) return false
    if (requests.some((request) => request.fio_request_id === fio_request_id)) return true
  }
}
