import type { ViewStyle } from 'react-native'

import { addSides, mapSides, sidesToOffset, sidesToPadding, subtractSides } from '../sides'
import type { Sides } from '../sides'

/** Where an overlay host may draw its guests: over the whole window, padded off the safe area's rim and the keyboard. */
export interface GuestLayout {
  readonly offset: Pick<ViewStyle, 'top' | 'right' | 'bottom' | 'left'>
  readonly padding: Pick<ViewStyle, 'paddingTop' | 'paddingRight' | 'paddingBottom' | 'paddingLeft'>
}

interface Measures {
  /** The host's distances from the borders of the window. */
  readonly outer: Sides
  readonly safeArea: Sides
  readonly keyboardHeight: number
  /** From the host's bottom to the bottom of the screen. */
  readonly bottomGap: number
}

export function findGuestLayout({ outer, safeArea, keyboardHeight, bottomGap }: Measures): GuestLayout {
  const overhang = mapSides(outer, (side) => Math.max(side, 0))
  const rim = mapSides(subtractSides(safeArea, overhang), (side) => Math.max(side, 0))
  const [top, right, bottom, left] = addSides(rim, mapSides(outer, Math.abs))
  // a page that is zoomed out is higher than its screen: without a keyboard that says nothing
  const keyboard = keyboardHeight > 0 ? Math.max(keyboardHeight - bottomGap + overhang[2], 0) : 0
  return {
    offset: sidesToOffset(mapSides(overhang, (side) => 0 - side)),
    padding: sidesToPadding([top, right, Math.max(bottom, keyboard), left]),
  }
}

const none: Sides = [0, 0, 0, 0]
export const emptyLayout = findGuestLayout({ outer: none, safeArea: none, keyboardHeight: 0, bottomGap: 0 })
