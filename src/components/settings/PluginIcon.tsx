import { View } from 'react-native'

import type { ZelkCurrencyInfo } from '../../../core-shim/types/currencyInfo'
import { getCurrencyIcon } from '../../helpers/getCurrencyIcon'
import { useTheme } from '../../theme/themeContext'
import { CurrencyIcon } from '../themed/CurrencyIcon'

/** A currency's picture in a row of the settings. */
export function PluginIcon({ currencyInfo: { currencyCode, pluginId } }: { currencyInfo: ZelkCurrencyInfo }) {
  const { rem } = useTheme()
  return (
    <View style={{ marginHorizontal: rem(0.5) }}>
      <CurrencyIcon currencyCode={currencyCode} size={rem(1.25)} uri={getCurrencyIcon(pluginId).symbolImage} />
    </View>
  )
}
