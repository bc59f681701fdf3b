import { Keyboard, Platform } from 'react-native'
import type { TextInput } from 'react-native'

/** For a press on what stands for a field that nobody sees. Tells whether the keyboard was closed. */
export function openKeyboard(field: TextInput | null): boolean {
  // Android's back button leaves the focus, and a field that has it already asks for no keyboard
  if (Platform.OS === 'android' && !Keyboard.isVisible()) field?.blur()
  const wasClosed = field?.isFocused() === false
  field?.focus()
  return wasClosed
}
