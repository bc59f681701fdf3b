import type { CopiedElsewhere } from './copiedElsewhere.types'

/** The end of the browser's own question brings the focus back as well: that mustn't lead to the next one. */
async function mayRead(): Promise<boolean> {
  try {
    return (await navigator.permissions.query({ name: 'clipboard-read' as PermissionName })).state === 'granted'
  } catch {
    return false // not every browser knows this permission
  }
}

export const copiedElsewhere: CopiedElsewhere = {
  watch(callback) {
    const ending = new AbortController()
    const { signal } = ending
    const handleFocus = async () => {
      if ((await mayRead()) && !signal.aborted) callback()
    }
    document.addEventListener('visibilitychange', () => document.hidden || callback(), { signal })
    window.addEventListener('focus', () => void handleFocus(), { signal }) // where two windows stand side by side, nothing else tells
    return () => ending.abort()
  },
}
