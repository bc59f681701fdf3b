import type { OverlayBridge } from './OverlayBridge'

/** Settles a modal with the key of the pressed button; one with a handler of its own only once that yields true. */
export function pressModalButton<Key>(bridge: OverlayBridge<Key>, key: Key, onPress?: () => Promise<boolean | void>): void | Promise<void> {
  if (onPress == null) return bridge.resolve(key)
  return (async () => {
    if (await onPress()) bridge.resolve(key)
  })()
}
