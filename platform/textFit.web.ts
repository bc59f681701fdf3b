import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import type { Text } from 'react-native'

import type { TextFit } from './textFit.types'

/** Fits again when the text or the box around it changes its size: a frame later, as it changes sizes itself. */
function watchSize(element: Element, refit: () => void) {
  const observer = new ResizeObserver(() => requestAnimationFrame(refit))
  observer.observe(element)
  if (element.parentElement != null) observer.observe(element.parentElement)
  return () => observer.disconnect()
}

function fits(element: HTMLElement): boolean {
  const range = document.createRange()
  range.selectNodeContents(element)
  const text = range.getBoundingClientRect()
  const box = element.getBoundingClientRect()
  const { paddingLeft, paddingRight } = getComputedStyle(element)
  return text.width <= box.width - parseFloat(paddingLeft) - parseFloat(paddingRight) + 0.05 && text.bottom <= box.bottom + 1
}

function fit(element: HTMLElement, size: number, minScale: number): void {
  const setScale = (scale: number) => (element.style.fontSize = `${size * scale}px`)
  if (element.style.fontSize !== '') setScale(1)
  if (fits(element)) return
  let [low, high] = [minScale, 1]
  while (high - low > 0.01) {
    const middle = (low + high) / 2
    setScale(middle)
    if (fits(element)) low = middle
    else high = middle
  }
  setScale(low)
}

export const textFit: TextFit = {
  useTextFit(size, minScale) {
    const text = useRef<Text>(null)
    const refit = () => {
      const element = text.current as unknown as HTMLElement | null
      if (size > 0 && element != null) fit(element, size, minScale)
    }
    // after every render, as the words may be new
    useLayoutEffect(refit)

    const handleSize = useEffectEvent(refit)
    useEffect(() => watchSize(text.current as unknown as HTMLElement, () => handleSize()), [])
    return text
  },
}
