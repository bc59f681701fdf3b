import { makeFioNames } from './makeFioNames'
import type { FioAction } from './registry'
import { emptyStakes, rewardOf, unlockTime } from './stakes'
import { InsufficientFundsError } from '../../core-shim/types/errors'
import type { ZelkSpendAction, ZelkSpendInfo, ZelkTransaction } from '../../core-shim/types/transaction'
import { writePayment } from '../network/payment'
import { readFunds } from '../wallets/readFunds'
import type { WalletParts } from '../wallets/WalletParts'

function readAction({ name, params }: ZelkSpendAction, to: string, amount: string, time: number): FioAction {
  if (name === 'transferFioAddress') return { name, fioAddress: params.fioAddress, to }
  if (name === 'transferFioDomain') return { name, fioDomain: params.fioDomain, to }
  return { name, fioAddress: params.fioAddress, amount, time }
}

/** A transfer of a name, or a change of what is staked: a payment of its fee alone. Without a recipient or amount it tells the fee. */
export async function makeFioSpend(parts: WalletParts, spend: ZelkSpendInfo, spendAction: ZelkSpendAction): Promise<ZelkTransaction> {
  const { assets, setup, wallet } = parts
  const { deviceDescription, io, network } = setup
  const [{ nativeAmount = '', publicAddress = '' } = {}] = spend.spendTargets
  const isTransfer = spendAction.name === 'transferFioAddress' || spendAction.name === 'transferFioDomain'
  const now = io.now()
  const action = readAction(spendAction, publicAddress, nativeAmount || '0', now)
  const funds = await readFunds(parts)
  const fee = BigInt(await makeFioNames(network).fee(action.name, 'fioAddress' in action ? action.fioAddress : undefined))
  funds.check(assets.own, action.name === 'stakeFioTokens' ? BigInt(action.amount) : 0n, fee)

  const { stakes = emptyStakes() } = (await parts.view.look())?.holding ?? {}
  let ui: ZelkTransaction['otherParams']['ui']
  if (action.name === 'unStakeFioTokens') {
    if (BigInt(stakes.staked) < BigInt(action.amount)) throw new InsufficientFundsError({ currencyCode: `${assets.own.code}:STAKED` })
    ui = { unlockDate: new Date(now + unlockTime), estReward: rewardOf(BigInt(action.amount), stakes, now).toString() }
  }
  const isQuestion = isTransfer ? publicAddress === '' : action.name !== 'transferFioAddress' && 'amount' in action && action.amount === '0'
  const from = [{ address: funds.address, nonce: funds.nonce, amount: fee.toString() }]
  const hex = writePayment({ chain: 'fio', asset: '', fee: fee.toString(), from, to: [], action })
  return {
    txid: '',
    currencyCode: assets.own.code,
    nativeAmount: (-fee).toString(),
    networkFee: fee.toString(),
    date: Math.floor(now / 1000),
    blockHeight: 0,
    ourReceiveAddresses: [],
    spendTargets: isTransfer ? [{ currencyCode: assets.own.code, nativeAmount: '0', publicAddress }] : [],
    metadata: spend.metadata,
    signedTx: '',
    deviceDescription,
    otherParams: { ...(isQuestion ? {} : { txJson: { hex } }), action: spendAction, ...(ui == null ? {} : { ui }) },
    wallet,
  }
}
