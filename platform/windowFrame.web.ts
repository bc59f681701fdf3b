import { useSyncExternalStore } from 'react'

const page = document.documentElement
const watch = (callback: () => void) => {
  window.addEventListener('resize', callback)
  return () => window.removeEventListener('resize', callback)
}

/** The page's own size: the window's shrinks under a phone's keyboard too, for which the browser moves the page already. */
export const useWindowFrame = (): { width: number; height: number } => ({
  width: useSyncExternalStore(watch, () => page.offsetWidth),
  height: useSyncExternalStore(watch, () => page.offsetHeight),
})
