import { useEffect, useState } from 'react'

import { asMaybePaymentRefusedError } from '../../../core-shim/types/errors'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'

interface Answer {
  question: string
  transaction?: ZelkTransaction
  error?: unknown
}

/** The transaction that stakes or unstakes an amount. A bundled transaction of one of the wallet's own FIO addresses pays for it. */
export function useStake(wallet: ZelkCurrencyWallet, change: 'add' | 'remove', nativeAmount: string) {
  const { fioAddresses, fioAddressesLoading } = useSelector(({ ui }) => ui.scenes.fioAddress)
  const [richest] = fioAddresses.filter(({ walletId }) => walletId === wallet.id).sort((a, b) => b.bundledTxs - a.bundledTxs)
  const richestName = richest != null && richest.bundledTxs >= 1 ? richest.name : undefined
  /** The last try, if its answer was lost. The next one keeps its FIO address: with another one it would be a new transaction, and stake again. */
  const [unanswered, setUnanswered] = useState<{ nativeAmount: string; fioAddress?: string }>()
  const fioAddress = unanswered?.nativeAmount === nativeAmount ? unanswered.fioAddress : richestName
  const hasAmount = nativeAmount !== '' && nativeAmount !== '0'

  const [answer, setAnswer] = useState<Answer>()
  const question = `${nativeAmount} ${fioAddress}`
  const name = getSpecialCurrencyInfo(wallet.currencyInfo.pluginId).stakeActions?.[change]
  useEffect(() => {
    if (!hasAmount || fioAddress == null || name == null) return
    let isNewest = true
    const take = (part: Omit<Answer, 'question'>) => isNewest && setAnswer({ question, ...part })
    wallet.makeSpend({ spendTargets: [{ nativeAmount, publicAddress: '' }], otherParams: { action: { name, params: { fioAddress } } } }).then(
      (transaction) => take({ transaction }),
      (error: unknown) => take({ error }),
    )
    return () => void (isNewest = false)
  }, [fioAddress, hasAmount, name, nativeAmount, question, wallet])

  // an answer to an earlier amount must not be staked
  const { error, transaction } = hasAmount && answer?.question === question ? answer : ({} as Partial<Answer>)
  /** Unless the network has refused it, the answer alone may be lost: the same transaction counts once, a new one would stake again. */
  function fail(failure: Error) {
    const isRefused = asMaybePaymentRefusedError(failure) != null
    setUnanswered(isRefused ? undefined : { nativeAmount, fioAddress })
    setAnswer({ question, error: failure.message, transaction: isRefused ? undefined : transaction })
  }
  if (fioAddress == null && !fioAddressesLoading) {
    const text = richest == null ? strings.staking_no_fio_address_error : strings.staking_no_bundled_txs_error.replace(/%1(\$s)?/, richest.name)
    return { error: richest != null || hasAmount ? new Error(text) : undefined, transaction: undefined, fail }
  }
  return { error, transaction, fail }
}
