import type { HeldPress } from './heldPress.types'

/** A screen reader offers it as an action. */
export const heldPress: HeldPress = (act, label) => ({
  accessibilityActions: [{ name: 'longpress', label }],
  onAccessibilityAction: act as () => void,
  onLongPress: act,
})
