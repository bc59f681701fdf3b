import { fixSides, sidesToOffset } from '../../../ui-kit/sides'
import type { Sides, SidesInput } from '../../../ui-kit/sides'
import type { Theme } from '../../theme/Theme'

export type Edges = ReturnType<typeof sidesToOffset>
type SpacingStyles<Prefix extends string> = Record<`${Prefix}${'Top' | 'Right' | 'Bottom' | 'Left'}`, number>

/** The four edges of a spacing property; a missing top is 0. */
export const unpackEdges = (value?: SidesInput): Edges => sidesToOffset(fixSides(value, 0))

export const packEdges = ({ top, right, bottom, left }: Edges): Sides => [top, right, bottom, left]

export function getSpacingStyles<Prefix extends string>(value: SidesInput | undefined, map: (rem: number) => number, prefix: Prefix) {
  const { top, right, bottom, left } = unpackEdges(value)
  return {
    [`${prefix}Top`]: map(top),
    [`${prefix}Right`]: map(right),
    [`${prefix}Bottom`]: map(bottom),
    [`${prefix}Left`]: map(left),
  } as SpacingStyles<Prefix>
}

export const getMarginSpacingStyles = (value: SidesInput | undefined, map: (rem: number) => number) => getSpacingStyles(value, map, 'margin')

export const getPaddingSpacingStyles = (value: SidesInput | undefined, map: (rem: number) => number) => getSpacingStyles(value, map, 'padding')

/** Margin and padding of a block that has 1 rem of both unless told otherwise. */
export const useSpacing = (marginRem: SidesInput | undefined, paddingRem: SidesInput | undefined, { rem }: Theme) => ({
  ...getMarginSpacingStyles(marginRem ?? 1, rem),
  ...getPaddingSpacingStyles(paddingRem ?? 1, rem),
})
