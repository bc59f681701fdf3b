import { Dimensions } from 'react-native'

// all sizes are settled at the start and don't follow a turn of the phone
const { width, height } = Dimensions.get('window')
const horizontal = (width - 320) / 320
const vertical = (height - 568) / 568

/** Sizes for a small phone, which grow by the given share of what the window has more. */
export const scaleBy = (size: number, factor: number): number => size + size * factor * vertical
export const scaleWidthBy = (size: number, factor: number): number => size + size * factor * horizontal
