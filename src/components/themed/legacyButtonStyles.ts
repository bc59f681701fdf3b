import { StyleSheet } from 'react-native'
import type { TextStyle, ViewStyle } from 'react-native'

import { scale } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

const { COLORS, FONTS } = THEME
const box = (style: ViewStyle) => style
const text = (style: TextStyle) => style

export const rawStyles = {
  button: box({ alignItems: 'center', borderRadius: 5, flex: -1, justifyContent: 'center', padding: 14 }),
  buttonText: text({ fontFamily: FONTS.DEFAULT, fontSize: scale(18), lineHeight: scale(18), position: 'relative', top: 1 }),

  primaryButton: box({ backgroundColor: COLORS.SECONDARY }),
  primaryButtonUnderlay: { color: COLORS.PRIMARY },
  primaryButtonText: text({ color: COLORS.WHITE }),

  secondaryButton: box({ backgroundColor: COLORS.GRAY_2 }),
  secondaryButtonUnderlay: { color: COLORS.GRAY_1 },
  secondaryButtonText: text({ color: COLORS.WHITE }),

  tertiaryButton: box({ backgroundColor: COLORS.WHITE, borderColor: COLORS.SECONDARY, borderWidth: 2, padding: scale(12) }),
  tertiaryButtonUnderlay: { color: COLORS.GRAY_3 },
  tertiaryButtonText: text({ color: COLORS.PRIMARY }),
}

/** The look of the older scenes' buttons. */
export const styles = StyleSheet.create(rawStyles)
