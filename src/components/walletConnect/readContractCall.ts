import type { ZelkCurrencyInfo } from '../../../core-shim/types/currencyInfo'
import type { WcContractCall } from '../../../core-shim/types/otherMethods'
import type { CustomTokenInfo } from '../../../core-shim/types/wallet'
import { add, mul } from '../../helpers/arithmetic'

const readNumber = (text = '') => (/^0x[\da-f]+$/i.test(text) ? BigInt(text).toString() : '0')

/** What a dapp wants of a wallet: money of the chain, or the tokens that the call moves. Native amounts. */
export function readContractCall(call: WcContractCall['payload']['params'][0], { metaTokens, walletType }: ZelkCurrencyInfo, customTokens: CustomTokenInfo[]) {
  const { to = '', value, gas, gasPrice, data = '' } = call
  const worth = readNumber(value)
  const fee = mul(readNumber(gas), readNumber(gasPrice))
  const [, moved] = /^0xa9059cbb0{24}[\da-f]{40}([\da-f]{64})$/i.exec(data) ?? []
  // the user's own ones for this chain come first, as in the core
  const ownTokens = customTokens.filter((own) => own.walletType == null || own.walletType === walletType)
  const find = () => [...ownTokens, ...metaTokens].find(({ contractAddress }) => contractAddress.toLowerCase() === to.toLowerCase())
  const token = moved == null || worth !== '0' ? undefined : find()
  return {
    amount: token == null ? worth : BigInt(`0x${moved}`).toString(),
    token,
    fee,
    /** What leaves in the chain's own currency. */
    ownTotal: add(worth, fee),
  }
}
