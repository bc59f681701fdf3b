import type { PressableProps } from 'react-native'

/** Makes a pressable act as soon as a finger lands on it, also while another is still down. */
export type InstantPress = (act: () => void) => Pick<PressableProps, 'onPress' | 'onPointerDown' | 'onTouchStart'>
