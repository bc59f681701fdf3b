import { Dimensions, Platform } from 'react-native'

import { scaleBy, scaleWidthBy } from '../../ui-kit/scaling'

// all sizes are settled at the start and don't follow a turn of the phone
const window = Dimensions.get('window')

export const scale = (size: number, factor = 0.3): number => scaleBy(size, factor)
export const scaleV = scale
export const scaleH = (size: number, factor = 0.3): number => scaleWidthBy(size, factor)

/** Sizes in units of the ordinary text size. */
export const rem = (size: number): number => Math.round(scale(16) * size)

/** The height of the navigation header. */
export function getHeaderHeight(): number {
  if (Platform.OS !== 'ios') return 56
  const version = Number(Platform.Version)
  return version >= 10 && version < 11 ? 62 : 44
}

const ios = Platform.OS === 'ios'
// phones without a home button are the only ones this tall for their width
const hasNotch = ios && window.height / window.width > 2

export const deviceWidth = window.width
// the screen holds the system bars, which Android leaves out of the window
export const deviceHeight = Platform.OS === 'android' ? Dimensions.get('screen').height : window.height
export const PLATFORM = {
  deviceWidth,
  deviceHeight,
  usableHeight: deviceHeight - (ios ? 44 : 62) - 69 - (hasNotch ? 57 : 0),
}
