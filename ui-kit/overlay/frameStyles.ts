import type { ViewStyle } from 'react-native'

/** How far sheets and dropdowns reach beyond the edge they come from, so that no gap shows there. */
export const overhang = 64

export const makeShadow = (radius: number, opacity = 1, { width, height } = { width: 0, height: 0 }): ViewStyle => ({
  boxShadow: `${width}px ${height}px ${radius}px rgba(0, 0, 0, ${opacity})`,
})
