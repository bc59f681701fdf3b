import { useEffect, useRef } from 'react'
import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

import { whenDrawn } from '../../../../ui-kit/whenDrawn'

/** Scrolls the view that gets this reference to its end whenever the flag turns on. */
export function useScrollToEnd(flag: boolean): RefObject<ScrollView | null> {
  const scrollView = useRef<ScrollView>(null)
  useEffect(() => {
    if (!flag) return
    // at once, a browser would stop it to show the field that somebody types in
    const timer = setTimeout(() => whenDrawn(() => scrollView.current?.scrollToEnd()), 0)
    return () => clearTimeout(timer)
  }, [flag])
  return scrollView
}
