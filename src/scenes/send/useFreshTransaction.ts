import { useEffect, useEffectEvent } from 'react'

import { asMaybeNetworkError } from '../../../core-shim/types/errors'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { refreshTransaction } from '../../actions/send/refreshTransaction'
import { useDispatch, useSelector } from '../../state/hooks'

const pause = 5000

/** Has the open payment made anew whenever its wallet has changed and, while it can't be made, with each block. */
export function useFreshTransaction(wallet?: ZelkCurrencyWallet) {
  const dispatch = useDispatch()
  const refusal = useSelector(({ ui }) => (ui.scenes.sendConfirmation.transaction == null ? ui.scenes.sendConfirmation.error : null))
  const isRefused = refusal != null
  const refresh = useEffectEvent(() => {
    if (wallet != null) void dispatch(refreshTransaction(wallet))
  })

  useEffect(() => wallet?.watch('balances', () => refresh()), [wallet])
  useEffect(() => (isRefused ? wallet?.watch('blockHeight', () => refresh()) : undefined), [isRefused, wallet])
  useEffect(() => {
    if (asMaybeNetworkError(refusal) == null) return
    // nothing tells when the network is back; each answer has its time, however slow the line
    const timer = setTimeout(() => refresh(), pause)
    return () => clearTimeout(timer)
  }, [refusal])
}
