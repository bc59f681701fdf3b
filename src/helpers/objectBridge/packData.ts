/*
 * Turns values into JSON-ready data and back. Packing takes two passes: makeMap notes which parts
 * JSON can't hold, then makeRaw follows that map and writes a replacement for each. Unpacking
 * walks the raw data along the map and checks each replacement before it restores the value.
 * Bridgeable objects travel as ids from the ObjectTable and shared values as their shareId, so
 * both come back as references and not as copies.
 */
import { base64 } from '@scure/base'

import { getShared, getShareId, isBridgeable } from './magic'

type TypeMap = string | TypeMap[] | { [member: string]: TypeMap }

/** A value as JSON can hold it, and the places where something else stands for it. */
export interface PackedData {
  raw?: any
  map?: TypeMap
  throw?: true
}

interface ObjectTable {
  getPackedId(object: object): number | null
  getObject(packedId: number): object | undefined
}

const errorClasses = { EvalError, RangeError, ReferenceError, SyntaxError, TypeError, URIError }
/**
 * Compares own keys only, so a name such as "toString" finds nothing inherited and gives a plain
 * Error, as null does.
 */
const findErrorClass = (name: unknown) => Object.entries(errorClasses).find(([key]) => key === name)?.[1] ?? Error
/** Never calls a setter, so that no member can change what an object is. */
const define = (target: object, name: string, value: unknown) =>
  Object.defineProperty(target, name, { configurable: true, enumerable: true, value, writable: true })

/**
 * An empty string means "take raw as it is", and containers collapse to it when all their parts
 * do. So { a: 1, b: undefined } gives { b: 'u' }, while { a: 1 } gives ''.
 */
function makeMap(value: any): TypeMap {
  switch (typeof value) {
    case 'boolean':
    case 'number':
    case 'string':
      return ''
    case 'undefined':
      return 'u'
    case 'function':
      return getShareId(value) == null ? '?' : 's'
    case 'object':
      break
    default:
      return '?'
  }
  if (value === null) return ''
  if (value instanceof Date) return 'd'
  if (value instanceof Error) return 'e'
  if (value instanceof ArrayBuffer) return 'ab'
  if (value instanceof Uint8Array) return 'u8'
  // Has to come before the array and member checks, or a marked object would be copied member by
  // member.
  if (isBridgeable(value)) return getShareId(value) == null ? 'o' : 's'
  if (Array.isArray(value)) {
    // Array.from also visits holes, which map would skip; they count as undefined and get 'u'.
    const maps = Array.from(value, makeMap)
    return maps.some((map) => map !== '') ? maps : ''
  }
  const maps: { [member: string]: TypeMap } = {}
  for (const name in value) {
    const map = makeMap(value[name])
    if (map !== '') define(maps, name, map)
  }
  return Object.keys(maps).length > 0 ? maps : ''
}

function makeRaw(table: ObjectTable, value: any, map: TypeMap): unknown {
  switch (map) {
    case '':
      return value
    case '?':
      return typeof value
    case 'u':
      return null
    case 'd':
      return value.toISOString()
    case 'e': {
      // Message and stack are named because a spread takes enumerable members only. A TypeError
      // with code 5 becomes base 'TypeError' and a raw holding message, stack and code.
      const base = Object.entries(errorClasses).find(([, ErrorClass]) => value instanceof ErrorClass)?.[0] ?? null
      return { base, ...packData(table, { message: value.message, stack: value.stack, ...value }) }
    }
    case 'o':
      // The table's null, for an object without an id, is what unpack reports as a closed object.
      return table.getPackedId(value)
    case 's':
      return getShareId(value)
    case 'ab':
      return base64.encode(new Uint8Array(value))
    case 'u8':
      return base64.encode(value)
  }
  if (Array.isArray(map)) return map.map((itemMap, i) => makeRaw(table, value[i], itemMap))
  const raw = {}
  // Asks for own members of the map, so that a member called "toString" isn't matched with an
  // inherited function.
  for (const name in value) define(raw, name, Object.hasOwn(map as object, name) ? makeRaw(table, value[name], (map as any)[name]) : value[name])
  return raw
}

/**
 * A failure on the way, such as toISOString on an invalid date or a getter that throws, is packed
 * as a throw and surfaces on the other side.
 */
export function packData(table: ObjectTable, value: unknown): PackedData {
  try {
    const map = makeMap(value)
    const raw = makeRaw(table, value, map)
    return map === '' ? { raw } : { map, raw }
  } catch (error) {
    return packThrow(table, error)
  }
}

export function packThrow(table: ObjectTable, error: unknown): PackedData {
  const map = makeMap(error)
  return { map, raw: makeRaw(table, error, map), throw: true }
}

/** Restores a value. Throws what was thrown on the other side, and at whatever can't be restored. */
export function unpackData(table: ObjectTable, { map = '', raw, throw: isThrown }: PackedData, path: string): any {
  const value = unpack(table, raw, map, path)
  if (isThrown) throw value
  return value
}

function decode(raw: unknown, path: string): Uint8Array {
  if (typeof raw !== 'string') throw new TypeError(`Expecting a base64 string at ${path}`)
  try {
    return base64.decode(raw)
  } catch (error) {
    throw new SyntaxError(`Invalid base64 at ${path}: ${(error as Error).message}`)
  }
}

function unpack(table: ObjectTable, raw: any, map: TypeMap, path: string): unknown {
  switch (map) {
    case '':
      return raw
    case '?':
      throw new TypeError(`Unsupported value of type ${typeof raw === 'string' ? raw : '?'} at ${path}`)
    case 'u':
      return undefined
    case 'd':
      return new Date(raw)
    case 'e':
      return unpackError(table, raw, path)
    case 'o': {
      if (raw === null) throw new TypeError(`Closed bridge object at ${path}`)
      if (typeof raw !== 'number') throw new TypeError(`Expecting a packedId at ${path}`)
      const object = table.getObject(raw)
      if (object == null) throw new RangeError(`Invalid packedId ${raw} at ${path}`)
      return object
    }
    case 's': {
      if (typeof raw !== 'string') throw new TypeError(`Expecting a shareId at ${path}`)
      const shared = getShared(raw)
      if (shared == null) throw new RangeError(`Invalid shareId '${raw}' at ${path}`)
      return shared
    }
    case 'ab':
      // The slice copies the bytes into a buffer of exactly their length, since a view's buffer
      // can be larger than the view.
      return decode(raw, path).slice().buffer
    case 'u8':
      return decode(raw, path)
  }
  // Type codes that the switch doesn't know also end here, as they are strings.
  if (typeof map !== 'object' || map === null) throw new TypeError(`Invalid type information ${String(map)} at ${path}`)
  if (typeof raw !== 'object' || raw === null) throw new TypeError(`Expecting an array or object at ${path}`)
  if (Array.isArray(map)) {
    if (!Array.isArray(raw)) throw new TypeError(`Expecting an array at ${path}`)
    return map.map((itemMap, i) => unpack(table, raw[i], itemMap, `${path}[${i}]`))
  }
  const record = {}
  // The path grows with each level, as in "x.list[2]", so that an error names the exact place.
  for (const name of Object.keys(raw)) define(record, name, Object.hasOwn(map, name) ? unpack(table, raw[name], map[name], `${path}.${name}`) : raw[name])
  return record
}

function unpackError(table: ObjectTable, raw: any, path: string): Error {
  if (typeof raw !== 'object' || raw === null) throw new TypeError(`Expecting an error description at ${path}`)
  const error = new (findErrorClass(raw.base))()
  // If the members themselves failed to pack, their description carries the throw flag, and this
  // call throws that failure.
  const members: object = unpackData(table, raw, path)
  for (const [name, value] of Object.entries(members ?? {})) {
    // Native errors keep these two out of enumeration, and so does the restored one.
    const isEnumerable = name !== 'message' && name !== 'stack'
    Object.defineProperty(error, name, { configurable: true, enumerable: isEnumerable, value, writable: true })
  }
  return error
}
