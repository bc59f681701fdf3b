export type Callback<Value> = (value: Value) => void
export type Unsubscribe = () => void
export type Subscribe<Value> = (callback: Callback<Value>) => Unsubscribe
export type Emit<Value> = (value: Value) => void

/** One event: who subscribes during an emit is called from the next one on, who leaves is still called by this one. */
export function makeEvent<Value = void>(): [Subscribe<Value>, Emit<Value>] {
  let callbacks: readonly Callback<Value>[] = []

  function subscribe(callback: Callback<Value>): Unsubscribe {
    callbacks = [...callbacks, callback]
    let subscribed = true
    return () => {
      if (!subscribed) return
      subscribed = false
      const index = callbacks.indexOf(callback)
      callbacks = callbacks.filter((_, i) => i !== index)
    }
  }
  const emit = (value: Value) => callbacks.forEach((callback) => callback(value))
  return [subscribe, emit]
}

export type SubscribeTo<Events extends object> = <Name extends keyof Events>(name: Name, callback: Callback<Events[Name]>) => Unsubscribe
export type EmitOn<Events extends object> = <Name extends keyof Events>(name: Name, value: Events[Name]) => void

/** A family of named events: `makeEvents<{ clear: void; change: string }>()`. */
export function makeEvents<Events extends object>(): [SubscribeTo<Events>, EmitOn<Events>] {
  const events: { [Name in keyof Events]?: [Subscribe<Events[Name]>, Emit<Events[Name]>] } = {}

  return [
    (name, callback) => {
      const [subscribe] = (events[name] ??= makeEvent())
      return subscribe(callback)
    },
    (name, value) => events[name]?.[1](value),
  ]
}
