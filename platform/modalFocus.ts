import { AccessibilityInfo } from 'react-native'

import type { ModalFocus } from './modalFocus.types'

export const modalFocus: ModalFocus = {
  current: () => null,
  hold(modal) {
    // moves the screen reader; the system itself takes it back afterwards
    AccessibilityInfo.sendAccessibilityEvent(modal, 'focus')
    return () => {}
  },
  keepOut: () => () => {},
}
