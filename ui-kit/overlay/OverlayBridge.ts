import type { Callback, SubscribeTo, Unsubscribe } from '../events'

export interface OverlayEvents {
  clear: void
  result: void
}

/** What an overlay host gives each guest: the guest settles it once, plays its exit and removes itself. */
export interface OverlayBridge<Result = undefined> {
  readonly on: SubscribeTo<OverlayEvents>
  readonly onResult: (callback: Callback<void>) => Unsubscribe
  readonly resolve: (value: Result) => void
  readonly reject: (error: unknown) => void
  readonly remove: () => void
  /** For a modal: a screen reader passes over all that lies behind it, as long as it is there. */
  readonly cover: () => void
}
