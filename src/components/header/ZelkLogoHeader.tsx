import { Image } from 'react-native'

import { useTheme } from '../../theme/themeContext'

const forDark = require('../../assets/logo/logo_icon.png')
const forLight = require('../../assets/logo/logo_icon_light.png')

export const ZelkLogoHeader = () => <Image aria-hidden resizeMode="contain" source={useTheme().isDark ? forDark : forLight} style={{ height: 28, width: 28 }} />
