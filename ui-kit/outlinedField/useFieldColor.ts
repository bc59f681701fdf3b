import { interpolateColor, useDerivedValue } from 'react-native-reanimated'
import type { DerivedValue, SharedValue } from 'react-native-reanimated'

import type { KitTheme } from '../KitTheme'

/** The colour of outline and label: from quiet to active with the focus, and over both the colour of errors. */
export const useFieldColor = (theme: KitTheme, focus: SharedValue<number>, error: SharedValue<number>): DerivedValue<string> => {
  const { secondaryText, iconTappable, dangerText } = theme
  return useDerivedValue(() => interpolateColor(error.get(), [0, 1], [interpolateColor(focus.get(), [0, 1], [secondaryText, iconTappable]), dangerText]))
}
