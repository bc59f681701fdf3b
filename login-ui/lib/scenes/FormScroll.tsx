import type { ReactNode, Ref } from 'react'
import { Platform, ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useKeyboardHeight } from '../../../ui-kit/useKeyboardHeight'

/** Keeps the field with the focus above the keyboard. */
export function FormScroll({ children, ref }: { children: ReactNode; ref?: Ref<ScrollView> }) {
  const { height } = useKeyboardHeight()
  const { bottom } = useSafeAreaInsets()
  return (
    <ScrollView
      ref={ref}
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      // only iOS knows the insets
      style={{ marginBottom: Platform.OS === 'ios' ? 0 : Math.max(height - bottom, 0) }}
    >
      {children}
    </ScrollView>
  )
}
