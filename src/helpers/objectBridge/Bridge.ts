import { close, emit, onMethod, update } from './events'
import { addMagic, bridgifyClass, getMagic, isHidden } from './magic'
import type { ObjectLink } from './magic'
import { packData, packThrow, unpackData } from './packData'
import type { PackedData } from './packData'

interface Properties {
  localId: number
  props: { [name: string]: PackedData }
}
interface Call extends PackedData {
  callId: number
  remoteId: number
  name: string
}

/** All that one side has to tell at a time. The order in which it is read is that of the members here. */
export interface BridgeMessage {
  created?: Array<Properties & { methods: string[] }>
  changed?: Properties[]
  events?: Array<PackedData & { localId: number; name: string }>
  calls?: Call[]
  returns?: Array<PackedData & { callId: number }>
  closed?: number[]
}
type Entry<Kind extends keyof BridgeMessage> = NonNullable<BridgeMessage[Kind]>[number]

interface Options {
  sendMessage: (message: BridgeMessage) => void
  throttleMs?: number
}

/** An own object that the other side has heard of. */
interface SentObject {
  object: any
  methods: Set<string> // the other side may call these alone
  cache: Map<string, unknown> // as last sent
}
interface Proxy {
  object: object
  props: Map<string, { value: unknown; isError: boolean }>
}

/** Stands for a value that couldn't be read. */
const changed = Symbol('changed')
/** The bridge itself, as the target of an event. */
const BRIDGE_ID = 0

/**
 * Mirrors objects between two script contexts that exchange text alone. Own objects travel as descriptions, from which the other side builds proxies.
 * A bridge has listeners too: "root" comes with each first object of the other side.
 */
export class Bridge implements ObjectLink {
  readonly on = onMethod

  private readonly options: Options
  private readonly objects = new Map<number, SentObject>()
  private readonly proxies = new Map<number, Proxy>()
  private readonly pendingCalls = new Map<number, { name: string; resolve: (value: unknown) => void; reject: (error: unknown) => void }>()
  private readonly dirty = new Set<number>()
  private nextCallId = 0
  private message: BridgeMessage = {}
  private lastUpdate = 0
  private isSendPending = false
  private isClosed = false

  constructor(options: Options) {
    this.options = options
  }

  sendRoot(root: object): void {
    this.push('events', { localId: BRIDGE_ID, name: 'root', ...packData(this, root) })
  }

  close(error: unknown): void {
    this.isClosed = true
    for (const { reject } of this.pendingCalls.values()) reject(error)
    this.pendingCalls.clear()
    for (const { object } of this.proxies.values()) close(object)
    this.proxies.clear()
    for (const { object } of this.objects.values()) {
      const { bridges } = getMagic(object)
      bridges.splice(bridges.indexOf(this), 1)
    }
    this.objects.clear()
  }

  handleMessage({ created = [], changed: changes = [], events = [], calls = [], returns = [], closed = [] }: BridgeMessage): void {
    for (const record of created) this.makeProxy(record)
    for (const record of created) this.readProps(record) // which may name each other
    for (const record of changes) this.readProps(record)
    for (const { localId } of changes) update(this.proxies.get(localId)!.object)
    for (const event of events) this.handleEvent(event)
    for (const call of calls) this.handleCall(call).catch(console.log)
    for (const { callId, ...packed } of returns) this.handleReturn(callId, packed)
    for (const localId of closed) {
      const proxy = this.proxies.get(localId)
      this.proxies.delete(localId)
      if (proxy != null) close(proxy.object)
    }
  }

  // what packing asks for

  getPackedId(object: object): number | null {
    const magic = getMagic(object)
    if (magic.closed) return null
    if (magic.remoteId != null && this.proxies.get(magic.remoteId)?.object === object) return -magic.remoteId
    if (!this.objects.has(magic.localId)) {
      const sent: SentObject = { object, methods: new Set(), cache: new Map() }
      this.objects.set(magic.localId, sent)
      magic.bridges.push(this)
      const props = this.describe(sent)
      ;(this.message.created ??= []).push({ localId: magic.localId, methods: [...sent.methods], props })
    }
    return magic.localId
  }

  getObject(packedId: number): object | undefined {
    return packedId > 0 ? this.proxies.get(packedId)?.object : this.objects.get(-packedId)?.object
  }

  // what own objects tell

  emitEvent(object: object, name: string, payload: unknown): void {
    this.push('events', { localId: getMagic(object).localId, name, ...packData(this, payload) })
  }

  emitChange(object: object, name?: string): void {
    const { localId } = getMagic(object)
    if (name != null) this.objects.get(localId)?.cache.set(name, changed)
    this.dirty.add(localId)
    this.wakeUp()
  }

  emitClose(localId: number): void {
    this.objects.delete(localId)
    this.dirty.delete(localId)
    this.push('closed', localId)
  }

  private push<Kind extends Exclude<keyof BridgeMessage, 'created'>>(kind: Kind, entry: Entry<Kind>): void {
    if (this.isClosed) return
    const list = (this.message[kind] ??= []) as Array<Entry<Kind>>
    list.push(entry)
    this.wakeUp()
  }

  private wakeUp(): void {
    if (this.isSendPending || this.isClosed) return
    this.isSendPending = true
    const { throttleMs = 0 } = this.options
    // even without a delay: what is ready by then travels along
    setTimeout(() => this.sendNow(), Math.max(0, this.lastUpdate + throttleMs - Date.now()))
  }

  private sendNow(): void {
    this.isSendPending = false
    this.lastUpdate = Date.now()
    if (this.isClosed) return
    for (const localId of this.dirty) {
      const sent = this.objects.get(localId)
      const props = sent == null ? {} : this.findChanges(sent)
      if (Object.keys(props).length > 0) (this.message.changed ??= []).push({ localId, props })
    }
    this.dirty.clear()
    const { message } = this
    this.message = {}
    if (Object.keys(message).length > 0) this.options.sendMessage(message)
  }

  private describe({ object, methods, cache }: SentObject): Properties['props'] {
    const names = new Set<string>()
    for (let layer = object; layer != null && layer !== Object.prototype; layer = Object.getPrototypeOf(layer)) {
      for (const name of Object.getOwnPropertyNames(layer)) if (!isHidden(name)) names.add(name)
    }
    const props: Properties['props'] = {}
    for (const name of names) {
      try {
        const value = object[name]
        const packed = packData(this, value)
        if (packed.map === '?' && typeof value === 'function') {
          methods.add(name)
          continue
        }
        cache.set(name, value)
        props[name] = packed
      } catch (error) {
        cache.set(name, changed)
        props[name] = packThrow(this, error)
      }
    }
    return props
  }

  private findChanges({ object, cache }: SentObject): Properties['props'] {
    const props: Properties['props'] = {}
    for (const [name, last] of cache) {
      try {
        const value = object[name]
        if (value === last) continue
        cache.set(name, value)
        props[name] = packData(this, value)
      } catch (error) {
        cache.set(name, changed)
        props[name] = packThrow(this, error)
      }
    }
    return props
  }

  // what the other side tells

  private makeProxy({ localId, methods, props }: Entry<'created'>): void {
    const proxy: Proxy = { object: {}, props: new Map() }
    addMagic(proxy.object, { remoteId: localId })
    for (const name of Object.keys(props)) {
      const get = () => {
        const { isError = false, value } = proxy.props.get(name) ?? {}
        if (isError) throw value
        return value
      }
      Object.defineProperty(proxy.object, name, { configurable: true, enumerable: true, get })
    }
    for (const name of methods) {
      const value = (...args: unknown[]) => this.call(proxy.object, localId, name, args)
      Object.defineProperty(proxy.object, name, { configurable: true, enumerable: true, value })
    }
    this.proxies.set(localId, proxy)
  }

  private readProps({ localId, props }: Properties): void {
    const proxy = this.proxies.get(localId)
    if (proxy == null) throw new RangeError(`Invalid localId ${localId}`)
    for (const [name, packed] of Object.entries(props)) {
      try {
        proxy.props.set(name, { value: unpackData(this, packed, name), isError: false })
      } catch (error) {
        proxy.props.set(name, { value: error, isError: true })
      }
    }
  }

  private call(proxy: object, remoteId: number, name: string, args: unknown[]): Promise<unknown> {
    if (getMagic(proxy).closed) return Promise.reject(new TypeError(`Cannot call method '${name}' of closed proxy`))
    return new Promise((resolve, reject) => {
      const callId = this.nextCallId++
      this.pendingCalls.set(callId, { name, resolve, reject })
      this.push('calls', { callId, remoteId, name, ...packData(this, args) })
    })
  }

  private handleEvent({ localId, name, ...packed }: Entry<'events'>): void {
    const target = localId === BRIDGE_ID ? this : this.proxies.get(localId)?.object
    if (target == null) return
    let payload: unknown
    try {
      payload = unpackData(this, packed, name)
    } catch (error) {
      return emit(target, 'error', error)
    }
    emit(target, name, payload)
  }

  private async handleCall({ callId, remoteId, name, ...packed }: Call): Promise<void> {
    let result: PackedData
    try {
      const target = this.objects.get(remoteId)
      if (target == null) throw new TypeError(`Cannot call method '${name}' of closed proxy (remote)`)
      if (!target.methods.has(name)) throw new TypeError(`'${name}' is not a function`)
      const args: unknown[] = unpackData(this, packed, `${name}.arguments`)
      result = packData(this, await target.object[name](...args))
    } catch (error) {
      result = packThrow(this, error)
    }
    this.push('returns', { callId, ...result })
  }

  private handleReturn(callId: number, packed: PackedData): void {
    const call = this.pendingCalls.get(callId)
    if (call == null) throw new RangeError(`Invalid callId ${callId}`)
    this.pendingCalls.delete(callId)
    try {
      call.resolve(unpackData(this, packed, `${call.name}.return`))
    } catch (error) {
      call.reject(error)
    }
  }
}
bridgifyClass(Bridge)
