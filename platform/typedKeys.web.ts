import type { TypedKeys } from './typedKeys.types'

export const typedKeys: TypedKeys = {
  watch(handler) {
    function handleKey(event: KeyboardEvent): void {
      if (event.altKey || event.ctrlKey || event.metaKey || event.repeat) return
      if (event.target instanceof HTMLInputElement || document.querySelector('[aria-modal="true"]') != null) return
      handler(event.key)
    }
    window.addEventListener('keydown', handleKey)
    return () => window.removeEventListener('keydown', handleKey)
  },
}
