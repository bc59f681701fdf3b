import { View } from 'react-native'

import type { KitTheme } from './KitTheme'
import { remToMargin } from './sides'
import type { SidesInput } from './sides'

/** A thin line that runs 1 rem further to the right than its margin says. */
export function DividerLine({ theme, marginRem }: { theme: KitTheme; marginRem?: SidesInput }) {
  const { rem, lineDivider, thinLineWidth } = theme
  const margin = remToMargin(marginRem, 0, rem)
  return (
    <View
      style={[{ alignSelf: 'stretch', borderTopColor: lineDivider, borderTopWidth: thinLineWidth }, margin, { marginRight: margin.marginRight - rem(1) }]}
    />
  )
}
