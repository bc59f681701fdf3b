import { useState } from 'react'

/** For the `aria-live` of a text that counts seconds down: a screen reader says it once, not every second. */
export function useSaidOnce(seconds: number): 'polite' | 'off' {
  const [first, setFirst] = useState(seconds)
  if (seconds > first || (seconds === 0 && first > 0)) setFirst(seconds)
  return seconds < first && seconds > 0 ? 'off' : 'polite'
}
