import { useEffect, useState } from 'react'

const restMs = 1000

/** False for the first second: a tap or a slide that comes so early was meant for what lay there before. */
export function useRested(): boolean {
  const [isRested, setRested] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setRested(true), restMs)
    return () => clearTimeout(timer)
  }, [])
  return isRested
}
