import type { GestureResponderEvent } from 'react-native'

import type { HeldPress } from './heldPress.types'

let isHeld = false

/** A browser has a key and a mouse button for it. */
export const heldPress: HeldPress = (act) => ({
  'aria-keyshortcuts': 'Shift+F10',
  onContextMenu(event: GestureResponderEvent) {
    if (event.isDefaultPrevented()) return // comes with a finger's long press
    event.preventDefault()
    act(event)
  },
  onLongPress(event) {
    isHeld = true
    act(event)
  },
  onTouchStart() {
    isHeld = false
  },
  // some browsers would press whatever has come up under the finger
  onTouchEnd(event) {
    if (isHeld) event.preventDefault()
  },
})
