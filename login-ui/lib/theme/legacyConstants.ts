/** The colours of the older scenes and controls, which follow no theme. */
export const COLORS = {
  GR_DARK: '#0D2145',
  GR_LIGHT: '#0E4B75',
  PRIMARY: '#0D2145',
  SECONDARY: '#0E4B75',
  ACCENT_GREEN: '#0073D9',
  ACCENT_ORANGE: '#F1AA19',
  ACCENT_RED: '#E85466',
  ACCENT_MINT: '#66EDA8',
  GRAY_1: '#4A5157',
  GRAY_2: '#87939E',
  GRAY_3: '#D9E3ED',
  GRAY_4: '#F4F5F6',
  BLACK: '#25292C',
  WHITE: '#FFFFFF',
  BUTTON_PRIMARY_UP: '#0E4B75',
  BUTTON_PRIMARY_UP_TEXT: '#FFFFFF',
  BUTTON_PRIMARY_DOWN: '#0D2145',
  BUTTON_SECONDARY_UP: '#87939E',
  BUTTON_SECONDARY_DOWN: '#4A5157',
  BUTTON_TERTIARY_UP: '#FFFFFF',
  BUTTON_TERTIARY_DOWN: 'rgba(73,119,187,0.1)',
  BUTTON_TERTIARY_UP_OUTLINE: '#0E4B75',
  BUTTON_TERTIARY_DOWN_OUTLINE: '#0E4B75',
  BUTTON_DEFAULT_UP: '#FFFFFF',
  BUTTON_DEFAULT_UP_TEXT: '#0E4B75',
  BUTTON_DEFAULT_DOWN: '#FFFFFF',
  BUTTON_DEFAULT_DOWN_TEXT: '#0D2145',
  TRANSPARENT: 'transparent',
  GRADIENT: ['#0D2145', '#0C446A'] as const,
}

export let FONTS = { defaultButtonTextSize: 16, defaultFontSize: 12, fontFamilyRegular: 'System', fontFamilyBlack: 'System' }

/** Reaches those who read the fonts while they draw; styles that are made at load stay as they are. */
export function updateFontStyles(fontFamilyRegular: string, fontFamilyBlack: string): void {
  FONTS = { ...FONTS, fontFamilyRegular, fontFamilyBlack }
}

export const CreateAccountFont = { defaultFontSize: 14, headerFontSize: 17 }
