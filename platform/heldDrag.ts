import type { HeldDrag } from './heldDrag.types'

export const heldDrag: HeldDrag = (drag) => ({ onLongPress: drag })
