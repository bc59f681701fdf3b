import { add } from './arithmetic'

/** The number in base 10; "0x" may be missing. */
export const hexToDecimal = (hex: string): string => add(hex.startsWith('0x') ? hex : `0x${hex}`, '0')
export const isHex = (text: string): boolean => /^[\da-f]+$/i.test(text)
export const removeHexPrefix = (text: string): string => text.replace('0x', '')
