import { View } from 'react-native'

import type { ZelkSpendTarget } from '../../../core-shim/types/transaction'
import { ZelkText } from '../../components/themed/ZelkText'
import { convertNativeToDisplay } from '../../helpers/amounts'
import { formatNumber } from '../../helpers/numberFormat'
import { useSelector } from '../../state/hooks'
import { getDisplayDenomination } from '../../state/selectors/denominations'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  currencyCode: string
  pluginId: string
  targets: ZelkSpendTarget[]
}

/** Everybody whom a payment goes to, and what each of them gets. */
export function TargetList({ currencyCode, pluginId, targets }: Props) {
  const styles = getStyles(useTheme())
  const display = useSelector((state) => getDisplayDenomination(state, pluginId, currencyCode))
  return targets.map(({ nativeAmount = '0', publicAddress }, i) => (
    <View key={i} style={i > 0 && styles.next}>
      <ZelkText allowFontScaling={false} numberOfLines={3}>
        {publicAddress}
      </ZelkText>
      <ZelkText style={styles.amount}>{`${formatNumber(convertNativeToDisplay(display.multiplier)(nativeAmount))} ${display.name}`}</ZelkText>
    </View>
  ))
}

const getStyles = cacheStyles(({ rem, secondaryText }) => ({
  next: { marginTop: rem(0.75) },
  amount: { color: secondaryText },
}))
