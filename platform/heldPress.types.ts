import type { PressableProps } from 'react-native'

/** Makes a long press possible without a finger too. The label says what it does. */
export type HeldPress = (act: NonNullable<PressableProps['onLongPress']>, label?: string) => PressableProps
