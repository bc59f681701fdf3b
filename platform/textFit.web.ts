import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import type { RefObject } from 'react'
import type { Text } from 'react-native'

import type { TextFit } from './textFit.types'

/** Fits again when the text or the box around it changes its size: a frame later, as it changes sizes itself. */
function watchSize(element: Element, refit: () => void) {
  const observer = new ResizeObserver(() => requestAnimationFrame(refit))
  observer.observe(element)
  if (element.parentElement != null) observer.observe(element.parentElement)
  return () => observer.disconnect()
}

// One for all: the browser keeps each range level with every change of the document, which would slow down long lists.
let range: Range | undefined

function fits(element: HTMLElement): boolean {
  range ??= document.createRange()
  range.selectNodeContents(element)
  const text = range.getBoundingClientRect()
  const box = element.getBoundingClientRect()
  const { paddingLeft, paddingRight, whiteSpace } = getComputedStyle(element)
  // A wrapped text keeps the blanks at its lines' ends, and lets them hang out of the box.
  const width = whiteSpace === 'nowrap' ? text.width : Math.max(...Array.from(range.getClientRects(), (piece) => piece.width))
  if (width > box.width - parseFloat(paddingLeft) - parseFloat(paddingRight) + 0.01) return false
  // letters may be higher than their line
  return text.bottom <= box.bottom + 1 || Array.from(range.getClientRects()).every((line) => line.top + line.height / 2 < box.bottom)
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

/** Takes letters out of the middle until the rest fits; a screen reader still gets them all. */
function cut(element: HTMLElement, whole: string): void {
  const letters = Array.from(whole)
  const keep = (count: number) =>
    (element.textContent = `${letters.slice(0, Math.ceil(count / 2)).join('')}…${letters.slice(letters.length - Math.floor(count / 2)).join('')}`)
  element.textContent = whole
  element.removeAttribute('aria-label')
  if (fits(element)) return
  element.setAttribute('aria-label', whole)
  let [low, high] = [0, letters.length]
  while (high - low > 1) {
    const middle = Math.floor((low + high) / 2)
    keep(middle)
    if (fits(element)) low = middle
    else high = middle
  }
  keep(low)
}

/** Fits a text after every render, as the words may be new, and whenever there is more or less room. */
function useFitting(refit: (element: HTMLElement) => void): RefObject<Text | null> {
  const text = useRef<Text>(null)
  const fitNow = () => {
    if (text.current != null) refit(text.current as unknown as HTMLElement)
  }
  useLayoutEffect(fitNow)

  const handleSize = useEffectEvent(fitNow)
  useEffect(() => watchSize(text.current as unknown as HTMLElement, () => handleSize()), [])
  return text
}

export const textFit: TextFit = {
  useTextFit: (size, minScale) =>
    useFitting((element) => {
      if (size > 0) fit(element, size, minScale)
    }),
  limitFit: () => undefined,

  useMiddleCut() {
    const last = useRef({ whole: '', shown: '' })
    return useFitting((element) => {
      const written = element.textContent
      const whole = written === last.current.shown ? last.current.whole : written
      cut(element, whole)
      last.current = { whole, shown: element.textContent }
    })
  },
}
