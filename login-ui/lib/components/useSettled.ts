import { useEffect, useState } from 'react'

/** False just after the value has changed: the second tap of a quick pair is still meant for what stood there before. */
export function useSettled<Value>(value: Value): boolean {
  const [settledValue, setSettledValue] = useState<Value>()
  useEffect(() => {
    const timer = setTimeout(() => setSettledValue(() => value), 300)
    return () => clearTimeout(timer)
  }, [value])
  return value === settledValue
}
