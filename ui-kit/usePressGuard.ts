import { useEffect, useState } from 'react'

import { keepFocus } from './textField/keepFocus'

/** Or React Native would take what is inside off the screen and back as the guard ends, and a field would lose the focus. */
const rest = { collapsable: false } as const
const guard = { ...rest, pointerEvents: 'box-only', ...keepFocus } as const

/**
 * For a view whose content has just changed with the value: the second tap of a quick pair is still meant for what stood there before.
 * It presses nothing, and takes the keyboard from no field.
 */
export function usePressGuard<Value>(value: Value, milliseconds = 300): typeof guard | typeof rest {
  const [settledValue, setSettledValue] = useState<Value>()
  useEffect(() => {
    const timer = setTimeout(() => setSettledValue(() => value), milliseconds)
    return () => clearTimeout(timer)
  }, [milliseconds, value])
  return value === settledValue ? rest : guard
}
