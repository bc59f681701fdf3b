import Feather from '@expo/vector-icons/Feather'

import { Touchable } from '../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

export function ModalCloseArrow({ onPress }: { onPress: () => void }) {
  const theme = useTheme()
  return (
    <Touchable aria-label={strings.string_cancel_cap} style={getStyles(theme).arrow} onPress={onPress}>
      <Feather color={theme.iconTappable} name="chevron-down" size={theme.rem(1.25)} />
    </Touchable>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  arrow: { alignItems: 'center', paddingTop: rem(1) },
}))
