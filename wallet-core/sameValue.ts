const isRecord = (value: unknown): value is Record<string, unknown> =>
  value != null && (Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype)

/** Compares plain values; the order of a map's keys counts. Wallets and other live objects are the same only when identical. */
export function sameValue(a: unknown, b: unknown, depth = 4): boolean {
  if (Object.is(a, b)) return true
  if (a instanceof Date && b instanceof Date) return a.getTime() === b.getTime()
  if (depth === 0 || !isRecord(a) || !isRecord(b)) return false
  const keys = Object.keys(a)
  const otherKeys = Object.keys(b)
  return keys.length === otherKeys.length && keys.every((key, index) => key === otherKeys[index] && sameValue(a[key], b[key], depth - 1))
}
