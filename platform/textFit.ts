import { PixelRatio, Platform } from 'react-native'

import type { TextFit } from './textFit.types'

/** React Native tells phones no smallest scale, and keeps the smallest size, which they know, from them: long names shrank to dots. */
function admitSmallestSize(): void {
  /* eslint-disable @typescript-eslint/no-require-imports -- neither has types */
  const { NativeText } = require('react-native/Libraries/Text/TextNativeComponent')
  const { get } = require('react-native/Libraries/Renderer/shims/ReactNativeViewConfigRegistry')
  get(NativeText).validAttributes.minimumFontSize = true
}
admitSmallestSize()

const pointSize = Platform.OS === 'android' ? PixelRatio.get() : 1 // Android takes this one size in pixels

// phones do it themselves: adjustsFontSizeToFit, ellipsizeMode
export const textFit: TextFit = {
  useTextFit: () => undefined,
  useMiddleCut: () => undefined,
  limitFit: (size, minScale) => ({ minimumFontSize: size * minScale * pointSize }),
}
