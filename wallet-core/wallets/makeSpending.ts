/*
 * Turns a request to spend into a payment ready for signing, and tells how much could be spent at
 * most. makeSpend reads the funds, the payees and the fee, checks them, and writes the payment as
 * hex into txJson, where signTx finds it. A replacement takes its asset and payees from the
 * payment it replaces, not from the request. Requests with an action go to makeFioSpend before any
 * of this.
 */
import { checkMemo } from './checkMemo'
import { chooseFee } from './chooseFee'
import type { Funds } from './readFunds'
import { readFunds } from './readFunds'
import type { WalletParts } from './WalletParts'
import { DustSpendError, NoAmountSpecifiedError, SpendToSelfError } from '../../core-shim/types/errors'
import type { ZelkSpendInfo, ZelkSpendTarget, ZelkTransaction } from '../../core-shim/types/transaction'
import { toNative } from '../currencies/amounts'
import { makeFioSpend } from '../fio/makeFioSpend'
import type { Output } from '../network/Holding'
import { makeMark, writePayment } from '../network/payment'

/** Makes payments that only lack a signature. */
export function makeSpending(parts: WalletParts) {
  const { setup, assets, wallet } = parts
  const { io, network, plugin, deviceDescription } = setup
  // In native units, to be compared with amounts directly: 0.001 of a coin with 8 digits is
  // 100000.
  const smallest = BigInt(toNative(plugin.smallest ?? '0', plugin.digits) ?? 0)

  function readTarget({ publicAddress = '', nativeAmount, uniqueIdentifier, otherParams }: ZelkSpendTarget): Output {
    // An empty identifier counts as none, so the one in otherParams gets its chance; ?? would stop
    // at the empty text.
    const memo = uniqueIdentifier || otherParams?.uniqueIdentifier || ''
    if (memo !== '') checkMemo(plugin, memo)
    // The app's amounts are native already, hence 0 digits. A target without an amount gets 0,
    // which makes the spend a question about the fee.
    const amount = toNative(nativeAmount || '0', 0)
    if (amount == null) throw new Error('This is no amount')
    // An unreadable address stays as it was typed, so that the fee can be asked before the address
    // is complete. checkTarget refuses it once there is an amount.
    const address = plugin.form.readAddress(publicAddress)?.publicAddress ?? publicAddress
    return { address, amount, ...(memo === '' ? {} : { memo }) }
  }

  async function checkTarget({ address, amount }: Output, funds: Funds, isOwnCurrency: boolean) {
    if (plugin.form.readAddress(address) == null) throw new Error('Invalid address')
    // The ledger is asked as well, because the address may be another one of this wallet's own
    // account. A payee that it doesn't know is fine.
    const payee = await network.find(plugin.pluginId, address)
    if (address === funds.address || payee?.address === funds.address) throw new SpendToSelfError()
    if (isOwnCurrency && BigInt(amount) < smallest) throw new DustSpendError()
  }

  return {
    async makeSpend(spend: ZelkSpendInfo): Promise<ZelkTransaction> {
      const { metadata, swapData, rbfTxid, networkFeeOption = 'standard', customNetworkFee = {} } = spend
      const action = spend.otherParams?.action
      if (action != null) return await makeFioSpend(parts, spend, action)
      const funds = await readFunds(parts, rbfTxid)
      const { replaced } = funds
      const asset = replaced == null ? assets.get(spend.currencyCode) : assets.getById(replaced.asset)
      const to = replaced?.sent?.to ?? spend.spendTargets.map(readTarget)
      const amount = to.reduce((sum, output) => sum + BigInt(output.amount), 0n)
      const chosen = chooseFee(plugin, asset, spend)
      // A replacement pays twice the old fee, so 21000 becomes 42000, whatever fee was chosen in
      // the request.
      const fee = replaced == null ? chosen.networkFee : BigInt(replaced.fee) * 2n

      // Spends without an amount only ask what the fee would be.
      const isQuestion = to.every((output) => output.amount === '0')
      // Metadata shows that a real payment was meant, so it needs an amount. A spend that mixes
      // zero and other amounts is refused too.
      if (isQuestion ? metadata != null : to.some((output) => output.amount === '0')) throw new NoAmountSpecifiedError()
      if (!isQuestion) {
        for (const output of to) await checkTarget(output, funds, asset.id === '')
        funds.check(asset, amount, fee)
      }

      const isToken = asset.id !== ''
      // A token's fee is paid in the chain's own currency, so it is no part of the total: 1000
      // with a fee of 21 takes 1021 of the own currency, but 1000 of a token.
      const total = isToken ? amount : amount + fee
      const from = [{ address: funds.address, nonce: funds.nonce, amount: total.toString() }]
      // Whoever pays the same twice means two payments, but replaces one only once.
      const only = replaced == null ? { mark: makeMark(io) } : { replaces: replaced.txid }
      const hex = writePayment({ chain: plugin.pluginId, asset: asset.id, fee: fee.toString(), from, to, ...only })
      return {
        txid: '',
        currencyCode: asset.code,
        nativeAmount: (-total).toString(),
        networkFee: isToken ? '0' : fee.toString(),
        ...(isToken ? { parentNetworkFee: fee.toString() } : {}),
        date: Math.floor(io.now() / 1000),
        blockHeight: 0,
        ourReceiveAddresses: [],
        spendTargets: to.map((output) => ({
          currencyCode: asset.code,
          nativeAmount: output.amount,
          publicAddress: output.address,
          uniqueIdentifier: output.memo,
        })),
        metadata,
        ...(swapData == null ? {} : { swapData }),
        signedTx: '',
        networkFeeOption,
        ...(networkFeeOption === 'custom' ? { requestedCustomFee: toTexts(customNetworkFee) } : {}),
        ...(replaced == null ? { feeRateUsed: chosen.feeRateUsed } : {}),
        deviceDescription,
        otherParams: {
          ...(isQuestion ? {} : { txJson: { hex } }),
          ...(plugin.replaces ? { nonceUsed: String(funds.nonce) } : {}),
        },
        wallet,
      }
    },

    async getMaxSpendable(spend: ZelkSpendInfo): Promise<string> {
      const asset = assets.get(spend.currencyCode)
      const { networkFee } = chooseFee(plugin, asset, spend)
      const funds = await readFunds(parts)
      // Checks the least amount that makeSpend would accept: the plugin's smallest for the own
      // currency, a single unit for a token.
      funds.check(asset, asset.id === '' ? smallest : 1n, networkFee) // says why when nothing can be sent
      return funds.getLargest(asset, networkFee).toString()
    },
  }
}

/**
 * Fee fields may come as numbers or texts and are kept as texts: 21000 becomes '21000'.
 */
const toTexts = (fee: { [field: string]: string | number }) => Object.fromEntries(Object.entries(fee).map(([name, value]) => [name, String(value)]))
