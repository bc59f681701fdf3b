const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && (Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype)

/** `next` with every part that says the same as before taken from `previous`, so that only real changes are drawn. Order counts. */
export function reuse<Data>(previous: unknown, next: Data): Data {
  if (Object.is(previous, next) || !isPlain(previous) || !isPlain(next) || Array.isArray(previous) !== Array.isArray(next)) return next
  const oldKeys = Object.keys(previous)
  const keys = Object.keys(next)
  const parts = keys.map((key) => reuse(previous[key], next[key]))
  if (keys.length === oldKeys.length && keys.every((key, i) => key === oldKeys[i] && Object.is(parts[i], previous[key]))) return previous as Data
  return (Array.isArray(next) ? parts : Object.fromEntries(keys.map((key, i) => [key, parts[i]]))) as Data
}
