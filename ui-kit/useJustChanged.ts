import { useEffect, useState } from 'react'

/** Whether the second half of a double press may still be meant for what stood there before the value came or changed. */
export function useJustChanged(value: unknown, milliseconds = 300): boolean {
  const [settled, setSettled] = useState<{ value: unknown }>()
  useEffect(() => {
    const timer = setTimeout(() => setSettled({ value }), milliseconds)
    return () => {
      clearTimeout(timer)
      setSettled(undefined)
    }
  }, [milliseconds, value])
  return settled == null || settled.value !== value
}
