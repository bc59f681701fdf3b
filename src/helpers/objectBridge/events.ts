import { bridgifyClass, getMagic, shareData } from './magic'

type Callback<Payload = any> = (payload: Payload) => unknown

/** Runs a callback; its failure becomes an "error" event of the object. */
function run(object: object, callback: Callback, payload: unknown, isQuiet = false): void {
  const handleError = (error: unknown) => {
    if (!isQuiet && !getMagic(object).closed) emit(object, 'error', error)
  }
  try {
    const result = callback(payload)
    if (result instanceof Promise) result.catch(handleError)
  } catch (error) {
    handleError(error)
  }
}

/** Tells the listeners on all sides. */
export function emit(object: object, name: string, payload?: unknown): void {
  const { bridges, closed, listeners } = getMagic(object)
  if (closed) throw new Error('Cannot emit event on closed object')
  for (const bridge of bridges) bridge.emitEvent(object, name, payload)
  for (const callback of [...(listeners[name] ?? [])]) run(object, callback, payload, name === 'error')
}

/** Has all sides read the object's properties again. The named one counts as changed in any case. */
export function update(object: object, name?: string): void {
  const { bridges, closed, watchers } = getMagic(object)
  if (closed) throw new Error('Cannot update closed object')
  for (const bridge of bridges) bridge.emitChange(object, name)
  for (const [property, watcher] of Object.entries(watchers)) {
    let data: unknown
    try {
      data = (object as any)[property]
    } catch {
      continue
    }
    if (data === watcher.data && property !== name) continue
    watcher.data = data
    for (const callback of [...watcher.fs]) run(object, callback, data)
  }
}

/** Ends the object: nobody hears from it or can call it any more. */
export function close(object: object): void {
  const magic = getMagic(object)
  if (magic.closed) return
  for (const callback of [...(magic.listeners.close ?? [])]) run(object, callback, undefined)
  magic.closed = true
  for (const bridge of magic.bridges) bridge.emitClose(magic.localId)
  Object.assign(magic, { bridges: [], listeners: Object.create(null), watchers: Object.create(null) })
}

function subscribe(callbacks: Callback[], callback: Callback) {
  callbacks.push(callback)
  return () => {
    const index = callbacks.indexOf(callback)
    if (index !== -1) callbacks.splice(index, 1)
  }
}

export function onMethod(this: object, name: string, callback: Callback): () => void {
  const { closed, listeners } = getMagic(this)
  return closed ? () => {} : subscribe((listeners[name] ??= []), callback)
}

export function watchMethod(this: object, name: string, callback: Callback): () => void {
  const { closed, watchers } = getMagic(this)
  if (closed) return () => {}
  const data = (this as any)[name]
  return subscribe((watchers[name] ??= { data, fs: [] }).fs, callback)
}

shareData({ onMethod, watchMethod })

/** The base of the objects that pages reach. Whatever begins with "_" stays on this side. */
export class Bridgeable {
  readonly on = onMethod
  readonly watch = watchMethod

  _close(): void {
    close(this)
  }
  _emit(name: string, payload?: unknown): void {
    emit(this, name, payload)
  }
  _update(name?: string): void {
    update(this, name)
  }
}
bridgifyClass(Bridgeable)
