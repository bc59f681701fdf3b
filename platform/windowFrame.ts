import { useSafeAreaFrame } from 'react-native-safe-area-context'

/** The size of the window, with what the system's bars cover. */
export const useWindowFrame = (): { width: number; height: number } => useSafeAreaFrame()
