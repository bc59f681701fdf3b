import { View } from 'react-native'

import { Touchable } from '../../../ui-kit/Touchable'
import { toggleAccountBalanceVisibility } from '../../actions/wallets/toggleAccountBalanceVisibility'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { ZelkText } from '../../components/themed/ZelkText'
import { formatFiat, getFiatSymbol } from '../../helpers/fiat'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import type { RootState } from '../../state/rootReducer'
import { getTotalFiatAmountFromExchangeRates } from '../../state/selectors/fiatTotal'
import { hasRates } from '../../state/selectors/rates'
import { cacheStyles, useTheme } from '../../theme/themeContext'

function getTotal(state: RootState): string {
  const { defaultIsoFiat } = state.ui.settings
  const code = defaultIsoFiat.replace('iso:', '')
  const symbol = getFiatSymbol(defaultIsoFiat)
  const amount = formatFiat(getTotalFiatAmountFromExchangeRates(state, defaultIsoFiat))
  return symbol.length === 1 ? `${symbol} ${amount} ${code}` : `${amount} ${code}`
}

/** What all wallets are worth together. A press hides or shows all balances. */
export function WiredBalanceBox() {
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  // one text at a time: a hidden total is nowhere
  const line = useSelector((state) => {
    if (!hasRates(state)) return strings.exchange_rates_loading
    return state.ui.settings.isAccountBalanceVisible ? undefined : strings.string_show_balance
  })
  const total = useSelector((state) => (line == null ? getTotal(state) : undefined))
  return (
    <SceneHeader underline style={styles.header}>
      <Touchable style={styles.box} onPress={() => dispatch(toggleAccountBalanceVisibility())}>
        {line == null ? (
          <View>
            <ZelkText style={styles.title}>{strings.fragment_wallets_balance_text}</ZelkText>
            <ZelkText style={styles.amount}>{total}</ZelkText>
          </View>
        ) : (
          <ZelkText style={styles.amount}>{line}</ZelkText>
        )}
      </Touchable>
    </SceneHeader>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, rem, secondaryText }) => ({
  // room for the title when the search field above is scrolled away
  header: { paddingTop: rem(0.5) },
  box: { height: rem(3.25), justifyContent: 'center' },
  title: { color: secondaryText, fontSize: rem(1) },
  amount: { fontFamily: fontFaceMedium, fontSize: rem(1.5) },
}))
