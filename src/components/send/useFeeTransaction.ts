import { useState } from 'react'

import { zeroString } from '../../helpers/amounts'
import { useSelector } from '../../state/hooks'

/** The transaction whose fee shows. While the core works on the next one the last fee stays, or it would flicker with every key. */
export function useFeeTransaction() {
  const { error, nativeAmount, transaction } = useSelector((state) => state.ui.scenes.sendConfirmation)
  const [last, setLast] = useState(transaction)
  const isWaiting = transaction == null && error == null && !zeroString(nativeAmount)
  if (!isWaiting && last !== transaction) setLast(transaction)
  return { isWaiting, transaction: isWaiting ? last : transaction }
}
