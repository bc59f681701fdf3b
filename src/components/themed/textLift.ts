import { Platform } from 'react-native'
import type { TextStyle } from 'react-native'

/** Android draws the app's fonts a little low. */
export const textLift: TextStyle | undefined = Platform.OS === 'android' ? { position: 'relative', top: -1 } : undefined
