import type { BackButton } from './backButton.types'

let handlers: readonly (() => boolean)[] = []

function handleKey(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || event.isComposing) return
  if (handlers.toReversed().some((handler) => handler())) event.stopPropagation()
}

/** A keyboard's Escape stands for the back button. */
export const backButton: BackButton = {
  watch(handler) {
    // text fields keep their keys from bubbling, so this listens on the way down
    if (handlers.length === 0) window.addEventListener('keydown', handleKey, true)
    const own = () => handler()
    handlers = [...handlers, own]
    return () => {
      handlers = handlers.filter((other) => other !== own)
      if (handlers.length === 0) window.removeEventListener('keydown', handleKey, true)
    }
  },
}
