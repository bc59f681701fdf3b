import { useEffect, useState } from 'react'

const restMs = 1000
const longestFrameMs = 100

/** False for the first second on the screen: a tap or a slide that comes so early was meant for what lay there before. */
export function useRested(): boolean {
  const [isRested, setRested] = useState(false)
  useEffect(() => {
    let shownMs = 0
    let last: number | undefined
    let frame = requestAnimationFrame(count)
    function count(now: number) {
      shownMs += Math.min(now - (last ?? now), longestFrameMs) // a page can freeze the app, and nobody reads what isn't drawn
      last = now
      if (shownMs < restMs) frame = requestAnimationFrame(count)
      else setRested(true)
    }
    return () => cancelAnimationFrame(frame)
  }, [])
  return isRested
}
