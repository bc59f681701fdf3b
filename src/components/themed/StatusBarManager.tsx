import { useEffect } from 'react'
import { StatusBar } from 'react-native'

import { setNavigationButtons } from '../../../platform/navigationBar'
import { useTheme } from '../../theme/themeContext'

/** The system's bars above and below the app follow its theme. */
export function StatusBarManager() {
  const { isDark } = useTheme()
  useEffect(() => {
    setNavigationButtons(isDark ? 'light' : 'dark').catch((error: unknown) => console.log(String(error)))
  }, [isDark])
  return <StatusBar barStyle={isDark ? 'light-content' : 'dark-content'} />
}
