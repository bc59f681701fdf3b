import type { TextStyle, ViewStyle } from 'react-native'

import { COLORS, FONTS } from './legacyConstants'
import { scale } from '../helpers/scaling'

export const SceneStyle: ViewStyle = { flex: 1, width: '100%', height: '100%', backgroundColor: COLORS.WHITE }

export const BUTTON_HEIGHT = 44

const makeBox = (width: ViewStyle['width'], backgroundColor: string, borderColor?: string): ViewStyle => ({
  alignItems: 'center',
  justifyContent: 'center',
  width,
  height: scale(BUTTON_HEIGHT),
  borderRadius: scale(3),
  paddingHorizontal: scale(6),
  backgroundColor,
  ...(borderColor == null ? {} : { borderColor, borderWidth: 1 }),
})

const makeText = (color: string): TextStyle => ({
  width: '100%',
  textAlign: 'center',
  fontSize: scale(FONTS.defaultButtonTextSize),
  fontFamily: FONTS.fontFamilyRegular,
  color,
})

export const PrimaryButtonUpStyle = makeBox('70%', COLORS.BUTTON_PRIMARY_UP)
export const PrimaryButtonDownStyle = makeBox('70%', COLORS.BUTTON_PRIMARY_DOWN)
export const PrimaryWidthButtonUpStyle = makeBox('100%', COLORS.BUTTON_PRIMARY_UP)
export const PrimaryWidthButtonDownStyle = makeBox('100%', COLORS.BUTTON_PRIMARY_DOWN)
export const PrimaryButtonUpTextStyle = makeText(COLORS.WHITE)
export const PrimaryButtonDownTextStyle = PrimaryButtonUpTextStyle

export const DefaultButtonUpStyle = makeBox('70%', COLORS.BUTTON_DEFAULT_UP, COLORS.BUTTON_DEFAULT_UP_TEXT)
export const DefaultButtonDownStyle = makeBox('70%', COLORS.BUTTON_DEFAULT_UP, COLORS.BUTTON_DEFAULT_DOWN_TEXT)
export const DefaultWidthButtonUpStyle = makeBox('100%', COLORS.BUTTON_DEFAULT_UP, COLORS.BUTTON_DEFAULT_UP_TEXT)
export const DefaultWidthButtonDownStyle = makeBox('100%', COLORS.BUTTON_DEFAULT_UP, COLORS.BUTTON_DEFAULT_DOWN_TEXT)
export const DefaultButtonUpTextStyle = makeText(COLORS.BUTTON_DEFAULT_UP_TEXT)
export const DefaultButtonDownTextStyle = makeText(COLORS.BUTTON_DEFAULT_DOWN_TEXT)

export const TextOnlyButtonUpStyle: ViewStyle = { padding: scale(10), backgroundColor: COLORS.TRANSPARENT }
export const TextOnlyButtonDownStyle = TextOnlyButtonUpStyle
export const TextOnlyButtonTextUpStyle = makeText(COLORS.SECONDARY)
export const TextOnlyButtonTextDownStyle = makeText(COLORS.PRIMARY)

/** A title with an icon at the far end of its row. */
export const TextAndIconButtonAlignEdgesStyle = {
  container: { width: '100%', flexGrow: 1, alignItems: 'center', justifyContent: 'center' }, // phones take all the room that's left for a height in percent
  centeredContent: { width: '100%' },
  inner: { flexDirection: 'row' },
  textContainer: { flex: 17, flexDirection: 'row', alignItems: 'flex-end' },
  iconContainer: { flex: 3, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  text: { color: COLORS.GRAY_2, fontSize: scale(18) },
  icon: { color: COLORS.GRAY_2 },
  iconSize: scale(25),
} as const

export const MaterialInputOnWhite = {
  container: { width: '70%', height: 60 } as ViewStyle,
  baseColor: COLORS.PRIMARY,
  tintColor: COLORS.SECONDARY,
  errorColor: COLORS.ACCENT_RED,
  textColor: COLORS.BLACK,
  titleTextStyle: { color: COLORS.PRIMARY, fontFamily: FONTS.fontFamilyRegular } as TextStyle,
}

export const MaterialInputOnWhiteScaled = { ...MaterialInputOnWhite, container: { minHeight: scale(60), marginTop: scale(15) } as ViewStyle }
