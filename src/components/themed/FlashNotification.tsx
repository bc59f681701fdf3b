import AntDesign from '@expo/vector-icons/AntDesign'
import { Text, View } from 'react-native'

import { OverlayDropdown } from './OverlayDropdown'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { nightText } from '../../theme/legacyStyles'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  bridge: OverlayBridge
  message: string
  onPress?: () => void
}

/** Short good news at the top of the screen. */
export function FlashNotification({ bridge, message, onPress }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <OverlayDropdown backgroundColor={theme.modal} bridge={bridge} onPress={onPress}>
      <View style={styles.content}>
        <AntDesign aria-hidden name="check-circle" style={styles.icon} />
        <Text style={[nightText('row-center'), styles.text]}>{message}</Text>
      </View>
    </OverlayDropdown>
  )
}

const getStyles = cacheStyles((theme) => ({
  content: { alignItems: 'center', flex: 1 },
  icon: { color: theme.iconTappable, fontSize: theme.rem(2), paddingTop: theme.rem(0.25) },
  text: { color: theme.primaryText, padding: theme.rem(0.25) },
}))
