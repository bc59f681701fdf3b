import { StatusBar } from 'react-native'

import { useTheme } from '../../theme/themeContext'

export const StatusBarManager = () => <StatusBar barStyle={useTheme().isDark ? 'light-content' : 'dark-content'} />
