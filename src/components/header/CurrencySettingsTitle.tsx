import { View } from 'react-native'

import type { ZelkCurrencyInfo } from '../../../core-shim/types/currencyInfo'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { PluginIcon } from '../settings/PluginIcon'
import { ZelkText } from '../themed/ZelkText'

export function CurrencySettingsTitle({ currencyInfo }: { currencyInfo: ZelkCurrencyInfo }) {
  const styles = getStyles(useTheme())
  return (
    <View style={styles.row}>
      <PluginIcon currencyInfo={currencyInfo} />
      <ZelkText style={styles.name}>{currencyInfo.displayName}</ZelkText>
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium }) => ({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  name: { flexShrink: 1, fontFamily: fontFaceMedium },
}))
