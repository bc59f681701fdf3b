import type { WcContractCall } from '../../core-shim/types/otherMethods'
import { makeMark, signPayment, writePayment } from '../network/payment'
import { readFunds } from '../wallets/readFunds'
import type { WalletParts } from '../wallets/WalletParts'

type Call = WcContractCall['payload']['params'][0]

const readNumber = (text?: string) => (text != null && /^0x[\da-f]+$/i.test(text) ? BigInt(text) : undefined)
const writeNumber = (value: bigint) => `0x${value.toString(16)}`

/** A token's `transfer(address,uint256)`. */
function readTransfer(data = ''): { address: string; amount: string } | undefined {
  const [, address, amount] = /^0xa9059cbb0{24}([\da-f]{40})([\da-f]{64})$/i.exec(data) ?? []
  return address == null ? undefined : { address: `0x${address}`, amount: BigInt(`0x${amount}`).toString() }
}

const quantity = /^0x[\da-f]{0,64}$/i

/** A call as the user may be asked about it. Nothing when the wallet can't carry out what it says. */
export function readCall(parts: WalletParts, given: unknown): Call | undefined {
  const { data, gas, gasPrice, to, value } = (given ?? {}) as { [field in keyof Call]: unknown }
  const areNumbers = [gas, gasPrice, value].every((number) => number == null || (typeof number === 'string' && quantity.test(number)))
  if (!areNumbers || typeof to !== 'string' || parts.setup.plugin.form.readAddress(to) == null) return
  if (data != null && typeof data !== 'string') return
  // Contracts overlook a spare byte, and the user would see no amount. Tokens that the wallet doesn't know would stay where they are.
  if (/^0xa9059cbb/i.test(data ?? '') && (readTransfer(data ?? '') == null || parts.assets.findId(to) == null)) return
  return completeCall(parts, given as Call)
}

/** The call with the gas that the network would take, so that the user sees the fee. */
function completeCall({ setup }: WalletParts, call: Call): Call {
  const { fee } = setup.plugin
  if (fee.kind !== 'gas') return call
  const gas = readNumber(call.gas) ?? BigInt(call.data == null || call.data === '0x' ? fee.gasLimit : fee.tokenGasLimit)
  const gasPrice = readNumber(call.gasPrice) ?? BigInt(fee.rates.standard) * 10n ** 9n
  return { ...call, gas: writeNumber(gas), gasPrice: writeNumber(gasPrice) }
}

/** The signed payment that carries a call out: of the value, or of the tokens that it transfers. */
export async function signCall(parts: WalletParts, call: Call) {
  const { assets, keys, setup } = parts
  const { to = '', value, gas, gasPrice, data } = completeCall(parts, call)
  if (setup.plugin.form.readAddress(to) == null) throw new Error('The application names no address')
  const fee = (readNumber(gas) ?? 0n) * (readNumber(gasPrice) ?? 0n)
  const worth = readNumber(value) ?? 0n
  const transfer = readTransfer(data)
  const token = transfer == null || worth > 0n ? undefined : assets.findId(to)
  const asset = token ?? assets.own
  const output = token == null || transfer == null ? { address: to, amount: worth.toString() } : transfer

  const funds = await readFunds(parts)
  const amount = BigInt(output.amount)
  funds.check(asset, amount, fee)
  const total = asset.id === '' ? amount + fee : amount
  const hex = writePayment({
    chain: setup.plugin.pluginId,
    asset: asset.id,
    fee: fee.toString(),
    from: [{ address: funds.address, nonce: funds.nonce, amount: total.toString() }],
    to: [output],
    mark: makeMark(setup.io), // two equal calls are two payments
  })
  return { hex, signedHex: signPayment(hex, [keys]), nonce: funds.nonce, currencyCode: asset.code }
}

/** Texts of dapps are shown to the user: one line, and no more than fits. */
export const cleanText = (text: unknown, longest = 100) =>
  String(text ?? '')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, longest)
