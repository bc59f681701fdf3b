import { AccessibilityInfo } from 'react-native'

import type { ModalFocus } from './modalFocus.types'

export const modalFocus: ModalFocus = {
  current: () => null,
  hold(modal) {
    // moves the screen reader, once the system has drawn the modal; it takes the reader back by itself
    const timer = setTimeout(() => AccessibilityInfo.sendAccessibilityEvent(modal, 'focus'), 0)
    return () => clearTimeout(timer)
  },
  keepOut: () => () => {},
}
