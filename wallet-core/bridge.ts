import type { Unsubscribe } from '../core-shim/types/root'

type Callback = (payload: any) => void
const listeners = new WeakMap<object, Map<string, Set<{ callback: Callback }>>>()

/** Marks an object that the core may hold. App and core share one script context, so it stays as it is. */
export const bridgifyObject = <T extends object>(object: T): T => object

/** The `on` of any object: `{ on: onMethod }`. */
export const onMethod: (event: string, callback: Callback) => Unsubscribe = function (this: object, event, callback) {
  const events = listeners.get(this) ?? new Map<string, Set<{ callback: Callback }>>()
  listeners.set(this, events)
  const group = events.get(event) ?? new Set()
  events.set(event, group)
  const listener = { callback }
  group.add(listener)
  return () => void group.delete(listener)
}

export function emit(object: object, event: string, payload: unknown): void {
  for (const { callback } of [...(listeners.get(object)?.get(event) ?? [])]) callback(payload)
}
