import { interpolateColor, useDerivedValue } from 'react-native-reanimated'
import type { DerivedValue, SharedValue } from 'react-native-reanimated'

/** The colour of a field's lines and label: from quiet to active with the focus, and over both the colour of errors. */
export const useFieldColor = (
  { quiet, active, wrong }: { quiet: string; active: string; wrong: string },
  focus: SharedValue<number>,
  error: SharedValue<number>,
): DerivedValue<string> => useDerivedValue(() => interpolateColor(error.get(), [0, 1], [interpolateColor(focus.get(), [0, 1], [quiet, active]), wrong]))
