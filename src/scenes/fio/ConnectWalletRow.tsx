/*
 * Draws one wallet as a switch with its icon, currency code and name. It keeps no state: the
 * parent passes in whether it is on, and a press only reports the item back.
 */
import { View } from 'react-native'

import { Touchable } from '../../../ui-kit/Touchable'
import { CurrencyIcon } from '../../components/themed/CurrencyIcon'
import { SwitchKnob } from '../../components/themed/SwitchKnob'
import { ZelkText } from '../../components/themed/ZelkText'
import type { FioConnectWalletItem } from '../../state/types/fio'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  item: FioConnectWalletItem
  isOn: boolean
  /**
   * Blocks the press and also dims the row and its knob, so a wallet that can't be chosen looks
   * that way.
   */
  disabled: boolean
  /**
   * Gets the item itself, not the new switch value. The receiver has to work out from its own
   * state which way the switch goes.
   */
  onToggle: (item: FioConnectWalletItem) => void
}

export function ConnectWalletRow({ disabled, isOn, item, onToggle }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <Touchable aria-checked={isOn} disabled={disabled} role="switch" style={[styles.row, disabled && styles.disabled]} onPress={() => onToggle(item)}>
      <CurrencyIcon currencyCode={item.currencyCode} size={theme.rem(2)} uri={item.symbolImage} />
      <View style={styles.texts}>
        <ZelkText>{item.currencyCode}</ZelkText>
        <ZelkText style={styles.name}>{item.name}</ZelkText>
      </View>
      <SwitchKnob disabled={disabled} value={isOn} />
    </Touchable>
  )
}

const getStyles = cacheStyles(({ lineDivider, rem, secondaryText, thinLineWidth }) => ({
  row: {
    alignItems: 'center',
    borderBottomColor: lineDivider,
    borderBottomWidth: thinLineWidth,
    flexDirection: 'row',
    minHeight: rem(4.25),
    paddingHorizontal: rem(1),
  },
  disabled: { opacity: 0.7 },
  texts: { flex: 1, marginLeft: rem(1) },
  name: { color: secondaryText, fontSize: rem(0.75) },
}))
