/*
 * Shows a short message in a coloured bar, orange for a warning and red otherwise, with a bold
 * label that names which of the two it is. OverlayDropdown gets the bridge and frames the row; the
 * closing cross has no press handler of its own.
 */
import AntDesign from '@expo/vector-icons/AntDesign'
import { StyleSheet, Text, View } from 'react-native'

import { B } from './B'
import { OverlayDropdown } from './OverlayDropdown'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { getHeaderHeight } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { THEME, nightText } from '../../theme/legacyStyles'

interface Props {
  bridge: OverlayBridge
  message: string
  warning?: boolean
}

/**
 * JSX drops the line break between the label and the message, so a space between them has to come
 * from the strings.
 */
export function AlertDropdown({ bridge, message, warning = false }: Props) {
  return (
    <OverlayDropdown backgroundColor={warning ? THEME.COLORS.ACCENT_ORANGE : THEME.COLORS.ACCENT_RED} bridge={bridge}>
      <View style={styles.row}>
        <AntDesign aria-hidden name="warning" size={THEME.rem(1.4)} style={styles.icon} />
        <Text style={styles.text}>
          <B>{warning ? strings.alert_dropdown_warning : strings.alert_dropdown_alert}</B>
          {message}
        </Text>
        <AntDesign aria-hidden name="close-circle" size={THEME.rem(1)} style={styles.icon} />
      </View>
    </OverlayDropdown>
  )
}

/**
 * Both icons take at least 1.4 rem, though the cross is drawn at 1 rem, which keeps the text
 * centred between them.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', minHeight: getHeaderHeight(), padding: THEME.rem(0.5) },
  icon: { color: THEME.COLORS.WHITE, minWidth: THEME.rem(1.4), textAlign: 'center' },
  text: { ...nightText('row-left', 'small'), marginHorizontal: THEME.rem(0.5) },
})
