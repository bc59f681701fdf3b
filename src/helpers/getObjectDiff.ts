type Fields = { [key: string]: unknown }
const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null

/** The first key whose value differs, or ''. Records under the keys in `traverse` are compared field by field. */
export function getObjectDiff(first: object, second: object, traverse?: ReadonlySet<string>): string {
  const [a, b] = [first as Fields, second as Fields]
  function differs(key: string): boolean {
    if (!Object.hasOwn(b, key)) return true
    const [x, y] = [a[key], b[key]]
    if (x === y) return false
    return !(traverse?.has(key) && isRecord(x) && isRecord(y)) || getObjectDiff(x, y, traverse) !== ''
  }
  return Object.keys(a).find(differs) ?? Object.keys(b).find((key) => !Object.hasOwn(a, key)) ?? ''
}
