import { keepFocus } from './textField/keepFocus'
import { useJustChanged } from './useJustChanged'

/** Or React Native would take what is inside off the screen and back as the guard ends, and a field would lose the focus. */
const rest = { collapsable: false } as const
const guard = { ...rest, pointerEvents: 'box-only', ...keepFocus } as const

/** For a view whose content changes with the value: a double press on what stood there before presses nothing new, and takes the keyboard from no field. */
export const usePressGuard = (value: unknown, milliseconds?: number): typeof guard | typeof rest => (useJustChanged(value, milliseconds) ? guard : rest)
