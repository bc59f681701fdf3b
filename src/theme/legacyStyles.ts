import { Platform, StatusBar } from 'react-native'
import type { TextStyle } from 'react-native'

import { fontFace } from './fontFace'
import { getHeaderHeight, rem } from '../helpers/scaling'

/** The constants of the app's older components. */
export const THEME = {
  rem,
  HEADER: getHeaderHeight() + (Platform.OS === 'android' ? (StatusBar.currentHeight ?? 0) : 0),
  BUTTONS: { HEIGHT: 44 },
  FOOTER_TABS_HEIGHT: 50,
  FONTS: {
    DEFAULT: fontFace('SourceSansPro-Black'),
    BOLD: fontFace('SourceSansPro-Bold'),
    SYMBOLS: fontFace(Platform.OS === 'ios' ? 'SourceSansPro-Black' : 'SF-UI-Text-Regular'),
  },
  OPACITY: { ACTIVE: 0.3, MID: 0.5, MODAL_DARKNESS: 0.7 },
  ALPHA: { MID: 50, LOW: 10 },
  COLORS: {
    PRIMARY: '#0D2145',
    SECONDARY: '#0E4B75',
    ACCENT_BLUE: '#0073D9',
    ACCENT_ORANGE: '#F1AA19',
    ACCENT_RED: '#E85466',
    ACCENT_MINT: '#66EDA8',
    BLACK: '#25292C',
    GRAY_1: '#4A5157',
    GRAY_2: '#87939E',
    GRAY_3: '#D9E3ED',
    GRAY_4: '#F4F5F6',
    WHITE: '#FFFFFF',
    OPACITY_GRAY_1: 'rgba(74, 81, 87, 0.1)',
    SHADOW: '#000000',
    TRANSPARENT: 'transparent',
    TRANSACTION_DETAILS_GREY_4: '#EEE',
    TRANSACTION_DETAILS_SECONDARY: '#A4C7DF',
  },
}

export const textSize = {
  largest: rem(1.414),
  large: rem(1.189),
  normal: rem(1),
  small: rem(0.84),
  smallest: rem(0.707),
}

const center: TextStyle = { alignSelf: 'center', textAlign: 'center' }
const large: TextStyle = { fontSize: textSize.large }

const options = {
  bold: { fontFamily: THEME.FONTS.BOLD },
  small: { fontSize: textSize.small },
  large,
  center,
  left: { alignSelf: 'stretch', textAlign: 'left' },
  right: { alignSelf: 'stretch', textAlign: 'right' },
  autoCenter: { alignSelf: 'center', textAlign: 'left' },
  'row-center': { flexShrink: 1, minWidth: 0, textAlign: 'center' },
  'row-left': { flexShrink: 1, minWidth: 0, textAlign: 'left' },
  'row-right': { flexShrink: 1, minWidth: 0, textAlign: 'right' },
} satisfies Record<string, TextStyle>

const dayOptions = { ...options, link: { color: THEME.COLORS.ACCENT_BLUE }, title: { color: THEME.COLORS.PRIMARY, ...center, ...large } }
const nightOptions = { ...options, link: {}, title: { ...center, ...large } }

export type LegacyTextOption = keyof typeof dayOptions

const base: TextStyle = { fontFamily: THEME.FONTS.DEFAULT, fontSize: textSize.normal }

/** Dark text for light backgrounds; of two options that set the same thing, the later one holds. */
export const dayText = (...names: LegacyTextOption[]): TextStyle =>
  Object.assign({ ...base, color: THEME.COLORS.BLACK }, ...names.map((name) => dayOptions[name]))

/** Light text for dark backgrounds. */
export const nightText = (...names: LegacyTextOption[]): TextStyle =>
  Object.assign({ ...base, color: THEME.COLORS.WHITE }, ...names.map((name) => nightOptions[name]))
