import { useState } from 'react'

import { useSelector } from '../../state/hooks'
import { isTransactionAwaited } from '../../state/selectors/sendConfirmation'

/** The transaction whose fee shows. While the core works on the next one the last fee stays, or it would flicker with every key. */
export function useFeeTransaction() {
  const transaction = useSelector((state) => state.ui.scenes.sendConfirmation.transaction)
  const [last, setLast] = useState(transaction)
  const isWaiting = useSelector((state) => isTransactionAwaited(state.ui.scenes.sendConfirmation))
  if (!isWaiting && last !== transaction) setLast(transaction)
  return { isWaiting, transaction: isWaiting ? last : transaction }
}
