import type { Theme } from './Theme'
import { zelkDark } from './zelkDark'
import { makeThemeContext } from '../../ui-kit/makeThemeContext'

export const { ThemeProvider, useTheme, withTheme, cacheStyles, changeTheme, getTheme, watchTheme } = makeThemeContext<Theme>(zelkDark)
