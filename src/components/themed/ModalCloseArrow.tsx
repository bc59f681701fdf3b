import Feather from '@expo/vector-icons/Feather'
import { TouchableOpacity } from 'react-native'

import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

export function ModalCloseArrow({ onPress }: { onPress: () => void }) {
  const theme = useTheme()
  return (
    <TouchableOpacity accessibilityLabel={strings.string_cancel_cap} role="button" style={getStyles(theme).arrow} onPress={onPress}>
      <Feather color={theme.iconTappable} name="chevron-down" size={theme.rem(1.25)} />
    </TouchableOpacity>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  arrow: { alignItems: 'center', paddingTop: rem(1) },
}))
