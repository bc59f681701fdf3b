/** Spacing as a component takes it: one number, or up to four in the order top, right, bottom, left. */
export type SidesInput = number | readonly (number | null | undefined)[] | null
/** Top, right, bottom, left. */
export type Sides = readonly [number, number, number, number]

export function fixSides(value: SidesInput | undefined, defaultValue: number): Sides {
  if (value == null) return [defaultValue, defaultValue, defaultValue, defaultValue]
  if (typeof value === 'number') return [value, value, value, value]
  const top = value[0] ?? defaultValue
  const right = value[1] ?? top
  return [top, right, value[2] ?? top, value[3] ?? right]
}

export const mapSides = ([top, right, bottom, left]: Sides, change: (side: number) => number): Sides => [
  change(top),
  change(right),
  change(bottom),
  change(left),
]

export const addSides = (a: Sides, b: Sides): Sides => [a[0] + b[0], a[1] + b[1], a[2] + b[2], a[3] + b[3]]

export const subtractSides = (a: Sides, b: Sides): Sides => [a[0] - b[0], a[1] - b[1], a[2] - b[2], a[3] - b[3]]

export const sidesToMargin = ([marginTop, marginRight, marginBottom, marginLeft]: Sides) => ({ marginTop, marginRight, marginBottom, marginLeft })

export const sidesToOffset = ([top, right, bottom, left]: Sides) => ({ top, right, bottom, left })

export const sidesToPadding = ([paddingTop, paddingRight, paddingBottom, paddingLeft]: Sides) => ({ paddingTop, paddingRight, paddingBottom, paddingLeft })

/** The margin of a component that takes it in rem. */
export const remToMargin = (value: SidesInput | undefined, defaultRem: number, rem: (size: number) => number) =>
  sidesToMargin(mapSides(fixSides(value, defaultRem), rem))

export const remToPadding = (value: SidesInput | undefined, defaultRem: number, rem: (size: number) => number) =>
  sidesToPadding(mapSides(fixSides(value, defaultRem), rem))
