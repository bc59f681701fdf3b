import { toNative } from '../amounts'
import type { Link } from './splitLink'

export interface ContractLink {
  address: string
  nativeAmount?: string
  contract?: string // the payment is in this token
}

const readNumber = (text: string): string | undefined => {
  const [, digits, exponent = '0'] = /^([\d.]+)(?:e(\d{1,2}))?$/i.exec(text) ?? []
  return digits == null ? undefined : toNative(digits, Number(exponent))
}

/** The ethereum family's own payment links (ERC-681). Nothing when the link asks for something else, or for another chain. */
export function readContractLink({ path, params }: Link, chainId: number): ContractLink | undefined {
  const [, target, chain, action] = /^(?:pay-)?([^@/]*)(?:@(\d+))?(?:\/(.*))?$/.exec(path) ?? []
  if (target == null || (chain != null && Number(chain) !== chainId)) return
  const amount = params[action == null ? 'value' : 'uint256']
  const nativeAmount = amount == null ? undefined : readNumber(amount)
  if (amount != null && nativeAmount == null) return
  if (action == null) return { address: target, nativeAmount }
  if (action === 'transfer' && params.address != null) return { address: params.address, nativeAmount, contract: target }
}
