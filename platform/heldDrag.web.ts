import type { HeldDrag } from './heldDrag.types'

let isHeld = false

// a browser would scroll, and take the finger's moves away from the drag
const keepStill = (event: TouchEvent) => {
  if (isHeld) event.preventDefault()
}
const watchMoves = (row: HTMLElement | null) => row?.addEventListener('touchmove', keepStill, { passive: false })

export const heldDrag: HeldDrag = (drag) => ({
  ref: watchMoves,
  onLongPress() {
    isHeld = true
    drag()
  },
  onTouchStart() {
    isHeld = false
  },
})
