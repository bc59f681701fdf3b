import { useState } from 'react'
import type { LayoutChangeEvent, LayoutRectangle } from 'react-native'

/** Where a view lies, all 0 until it is laid out, and the callback that tells. */
export function useLayout(): [LayoutRectangle, (event: LayoutChangeEvent) => void] {
  const [layout, setLayout] = useState({ x: 0, y: 0, width: 0, height: 0 })
  return [layout, (event) => setLayout(event.nativeEvent.layout)]
}
