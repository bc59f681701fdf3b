import { Platform } from 'react-native'

/** A browser takes the letters that a face lacks, such as Russian ones, from any font, unless it is told which. */
export const fontFace = (name: string): string => (Platform.OS === 'web' ? `${name}, System` : name)
