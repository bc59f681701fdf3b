/*
 * Works out the fee of a spend from the currency's rates: a fixed sum, gas limit times gas price,
 * or a rate times an estimated size. Custom values pass through `readField`, which throws for text
 * that is no number or lies below the minimum; a flat fee ignores them.
 */
import type { ZelkSpendInfo, ZelkTransaction } from '../../core-shim/types/transaction'
import { toCoins, toNative } from '../currencies/amounts'
import type { Asset } from '../currencies/assets'
import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'

export interface ChosenFee {
  networkFee: bigint
  feeRateUsed?: ZelkTransaction['feeRateUsed']
}

const payerSize = 68
const payeeSize = 34
const overhead = 39

class BelowMinimumFeeError extends Error {
  name = 'ErrorBelowMinimumFee' // its message is the minimum alone
}

/** A field of a custom fee; empty ones keep their usual value. */
function readField(value: string | number | undefined, usual: number, minimum: number, decimals: number): bigint {
  const text = String(value ?? '').trim()
  const amount = toNative(text === '' ? String(usual) : text, decimals)
  if (amount == null) throw new Error('The custom fee is no number')
  if (BigInt(amount) < BigInt(minimum) * 10n ** BigInt(decimals)) throw new BelowMinimumFeeError(String(minimum))
  return BigInt(amount)
}

/** Depends on the number of payers and payees, never on the amounts: so the largest amount keeps its fee. */
export function chooseFee({ fee }: CurrencyPlugin, asset: Asset, spend: ZelkSpendInfo, payers = 1): ChosenFee {
  const { networkFeeOption = 'standard', customNetworkFee = {}, spendTargets, otherParams } = spend
  const isCustom = networkFeeOption === 'custom'
  const usual = fee.rates[isCustom ? 'standard' : networkFeeOption]
  if (fee.kind === 'flat') return { networkFee: BigInt(usual) }

  if (fee.kind === 'gas') {
    const custom = isCustom ? customNetworkFee : {}
    const usualLimit = asset.id === '' ? fee.gasLimit : fee.tokenGasLimit
    // For a token the usual limit is another one, yet the minimum stays that of a plain payment.
    const gasLimit = readField(custom.gasLimit, usualLimit, fee.gasLimit, 0)
    const gasPrice = readField(custom.gasPrice, usual, 1, 9)
    return { networkFee: gasLimit * gasPrice, feeRateUsed: { gasPrice: toCoins(gasPrice.toString(), 9), gasLimit: gasLimit.toString() } }
  }
  // One payer and one payee: 39 + 68 + 34 = 141. A spend without payees counts as having one.
  const size = overhead + payerSize * payers + payeeSize * Math.max(spendTargets.length, 1)
  const thousandths = readField(isCustom ? customNetworkFee.satPerByte : undefined, usual, 1, 3)
  // Rounded up, so that the merchant's rate is met; it also overrides a lower custom rate.
  const required = BigInt(Math.ceil((otherParams?.paymentProtocolInfo?.merchant?.requiredFeeRate ?? 0) * 1000))
  const rate = thousandths > required ? thousandths : required
  // At a rate of 1.5, which is 1500 thousandths, a size of 141 costs 211.5, and adding 999 rounds
  // that up to 212.
  return { networkFee: (rate * BigInt(size) + 999n) / 1000n, feeRateUsed: { satPerVByte: Number(rate) / 1000 } }
}
