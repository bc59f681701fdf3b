import type { ReactNode } from 'react'
import { Platform, ScrollView } from 'react-native'

import { useKeyboardHeight } from '../../../../ui-kit/useKeyboardHeight'

/** Keeps the field with the focus above the keyboard. */
export function FormScroll({ children }: { children: ReactNode }) {
  const { height } = useKeyboardHeight()
  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      // only iOS knows the insets
      style={{ marginBottom: Platform.OS === 'ios' ? 0 : height }}
    >
      {children}
    </ScrollView>
  )
}
