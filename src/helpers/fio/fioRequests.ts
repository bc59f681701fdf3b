import { strings } from '../../locales/strings'
import type { FioRequest } from '../../state/types/fio'
import type { Theme } from '../../theme/Theme'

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
