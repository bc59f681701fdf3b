import { useSyncExternalStore } from 'react'

function watchSeconds(onTick: () => void): () => void {
  const timer = setInterval(onTick, 1000)
  return () => clearInterval(timer)
}
const watchNothing = () => () => {}

/** Counts down to a time, in milliseconds since 1970. */
export const useSecondsLeft = (end: number): number =>
  useSyncExternalStore(end === 0 ? watchNothing : watchSeconds, () => Math.max(0, Math.ceil((end - Date.now()) / 1000)))
