import type { FlashListRef } from '@shopify/flash-list'
import { useRef, useState } from 'react'
import type { RefObject } from 'react'

import { whenDrawn } from '../../../ui-kit/whenDrawn'

/** Opens a list scrolled down by `top`. It is made long enough for that: with few rows, half of what lies there would show. */
export function useHiddenTop<Item>(list: RefObject<FlashListRef<Item> | null>, top: number) {
  const [height, setHeight] = useState(0) // of what shows at a time
  const placed = useRef(0)
  function place(): void {
    if (list.current == null) return
    const shown = list.current.getWindowSize().height
    if (shown > height) {
      // where more shows at a time, less can be scrolled: what lay hidden may have come out
      if (list.current.getAbsoluteLastScrollOffset() <= top) placed.current = 0
      return setHeight(shown) // comes back once the list is that long
    }
    if (placed.current === top) return
    placed.current = top
    whenDrawn(() => list.current?.scrollToOffset({ animated: false, offset: top }))
  }
  return { contentContainerStyle: top > 0 && { minHeight: height + top }, onCommitLayoutEffect: place }
}
