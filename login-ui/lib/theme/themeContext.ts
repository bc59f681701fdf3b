import type { Theme } from './Theme'
import { zelkDark } from './zelkDark'
import { makeThemeContext } from '../../../ui-kit/makeThemeContext'

/** The login UI has a theme of its own, apart from the app's. */
export const { ThemeProvider, useTheme, withTheme, cacheStyles, changeTheme, getTheme, watchTheme } = makeThemeContext<Theme>(zelkDark)

export function changeFont(fontFamily: string, fontFaceBold: string): void {
  changeTheme({ ...getTheme(), fontFamily, fontFaceDefault: fontFamily, fontFaceBold })
}
