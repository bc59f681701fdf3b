/*
 * Draws a message in a dropdown, after a bold word that says how serious it is. The bridge is only
 * handed on to `OverlayDropdown`. The closing cross has no press handler of its own, and it is
 * hidden from screen readers like the other icon.
 */
import AntDesign from '@expo/vector-icons/AntDesign'
import { Text, View } from 'react-native'

import type { OverlayBridge } from '../../../../ui-kit/overlay/OverlayBridge'
import { OverlayDropdown } from '../../../../ui-kit/overlay/OverlayDropdown'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/**
 * `warning` switches the background and the bold word together; without it the message is shown as
 * an error.
 */
export function AlertDropdown({ bridge, message, warning = false }: { bridge: OverlayBridge; message: string; warning?: boolean }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <OverlayDropdown backgroundColor={warning ? theme.dropdownWarning : theme.dropdownError} bridge={bridge}>
      <View style={styles.row}>
        <AntDesign aria-hidden name="warning" size={theme.rem(1.25)} style={styles.icon} />
        <Text style={styles.text}>
          <Text style={styles.bold}>{`${warning ? strings.alert_dropdown_warning : strings.alert_dropdown_alert} `}</Text>
          {message}
        </Text>
        <AntDesign aria-hidden name="close-circle" size={theme.rem(1)} style={styles.icon} />
      </View>
    </OverlayDropdown>
  )
}

/**
 * Shrinking with a `minWidth` of 0 lets a long message wrap instead of pushing the icons out. The
 * icons share a minimum width although their sizes differ, which keeps the text centred.
 */
const getStyles = cacheStyles((theme) => ({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', padding: theme.rem(0.5) },
  icon: { color: theme.dropdownText, minWidth: theme.rem(1.5), textAlign: 'center' },
  text: { color: theme.dropdownText, flexShrink: 1, fontFamily: theme.fontFamily, fontSize: theme.rem(0.75), marginHorizontal: theme.rem(0.5), minWidth: 0 },
  bold: { fontWeight: theme.fontWeightBold },
}))
