/** A symbol: what a page sends as text can't name it. */
const MAGIC = Symbol('qerb')

type Callback = (payload: any) => unknown

/** What a bridge does for the objects that have gone over it. */
export interface ObjectLink {
  emitEvent(object: object, name: string, payload: unknown): void
  emitChange(object: object, name?: string): void
  emitClose(localId: number): void
}

/** What this side knows of an object that can cross a bridge. */
export interface InstanceMagic {
  localId: number
  bridges: ObjectLink[]
  listeners: { [event: string]: Callback[] }
  watchers: { [property: string]: { data: unknown; fs: Callback[] } }
  closed?: boolean
  shareId?: string
  remoteId?: number // of a proxy: its owner's id
}

let nextLocalId = 1

const mark = (target: object, magic: Partial<InstanceMagic>) => Object.defineProperty(target, MAGIC, { configurable: true, value: magic })
const findMagic = (value: object): Partial<InstanceMagic> | undefined => (value as { [MAGIC]?: Partial<InstanceMagic> })[MAGIC]

export function addMagic(object: object, extra?: Partial<InstanceMagic>): InstanceMagic {
  const magic = { localId: nextLocalId++, bridges: [], listeners: Object.create(null), watchers: Object.create(null), ...extra }
  mark(object, magic)
  return magic
}

export const isBridgeable = (value: object) => findMagic(value) != null
export const getShareId = (value: object) => (Object.hasOwn(value, MAGIC) ? findMagic(value)?.shareId : undefined)
export const isHidden = (name: string) => name.startsWith('_') || name === 'constructor'

/** An object of a marked class gets its own record when one is first needed. */
export function getMagic(object: object): InstanceMagic {
  const magic = findMagic(object)
  if (magic == null) throw new TypeError('Not a bridgeable object')
  if (Object.hasOwn(object, MAGIC) && magic.localId != null) return magic as InstanceMagic
  return addMagic(object, { shareId: getShareId(object) })
}

/** Lets all instances of the class cross bridges by reference. */
export function bridgifyClass<Kind extends { prototype: object }>(Class: Kind): Kind {
  mark(Class.prototype, {})
  return Class
}

/** Lets the object cross bridges by reference. */
export function bridgifyObject<Kind extends object>(object: Kind): Kind {
  if (!Object.hasOwn(object, MAGIC) || findMagic(object)?.localId == null) addMagic(object)
  return object
}

const sharedValues = new Map<string, object>()

/** Both sides share the same values, so that only their names travel. */
export function shareData(table: { [name: string]: object }, namespace?: string): void {
  for (const [name, value] of Object.entries(table)) {
    const shareId = namespace == null ? name : `${namespace}.${name}`
    if (sharedValues.has(shareId)) throw new Error(`A shared value named ${shareId} already exists`)
    sharedValues.set(shareId, value)
    mark(value, { shareId })
  }
}
export const getShared = (shareId: string) => sharedValues.get(shareId)
