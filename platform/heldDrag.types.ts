import type { PressableProps } from 'react-native'

/** Makes a row follow the finger that has held it, while a finger that moves at once scrolls its list. */
export type HeldDrag = (drag: () => void) => Pick<PressableProps, 'onLongPress' | 'onTouchStart'>
