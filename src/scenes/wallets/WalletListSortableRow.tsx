import Ionicons from '@expo/vector-icons/Ionicons'
import { ActivityIndicator, Pressable, View } from 'react-native'
import { useIsActive, useReorderableDrag } from 'react-native-reorderable-list'

import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { heldDrag } from '../../../platform/heldDrag'
import { CardContent } from '../../components/themed/CardContent'
import { CurrencyIcon } from '../../components/themed/CurrencyIcon'
import { convertNativeToDisplay, decimalOrZero, truncateDecimals } from '../../helpers/amounts'
import { getFiatSymbol } from '../../helpers/fiat'
import { getCurrencyIcon } from '../../helpers/getCurrencyIcon'
import { formatNumberInput } from '../../helpers/numberFormat'
import { calculateFiatBalance, getWalletName } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import type { RootState } from '../../state/rootReducer'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const places = 6

function getCrypto(state: RootState, wallet: ZelkCurrencyWallet): string {
  const { currencyCode, pluginId } = wallet.currencyInfo
  const { multiplier, symbol = '' } = getDisplayDenomination(state, pluginId, currencyCode)
  const amount = truncateDecimals(convertNativeToDisplay(multiplier)(wallet.balances[currencyCode] ?? '0'), places)
  return `${symbol} ${formatNumberInput(decimalOrZero(amount, places))}`
}

function getFiat(state: RootState, wallet: ZelkCurrencyWallet): string {
  const { currencyCode, pluginId } = wallet.currencyInfo
  const amount = calculateFiatBalance(wallet, getExchangeDenomination(state, pluginId, currencyCode), state.exchangeRates)
  return getFiatSymbol(wallet.fiatCurrencyCode) + (/[1-9]/.test(amount) ? amount : '0')
}

/** A wallet that can be dragged to another place. */
export function WalletListSortableRow({ walletId }: { walletId: string }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const drag = heldDrag(useReorderableDrag())
  const rowStyle = [styles.row, useIsActive() && styles.lifted]
  const wallet = useSelector((state) => state.core.account.currencyWallets[walletId])
  const crypto = useSelector((state) => (wallet != null && state.ui.settings.isAccountBalanceVisible ? getCrypto(state, wallet) : ''))
  const fiat = useSelector((state) => (wallet != null && state.ui.settings.isAccountBalanceVisible ? getFiat(state, wallet) : ''))

  if (wallet == null) {
    return (
      <Pressable aria-label={strings.loading} delayLongPress={dragDelay} role="button" style={rowStyle} {...drag}>
        <ActivityIndicator color={theme.primaryText} style={styles.spinner} />
      </Pressable>
    )
  }
  const { currencyCode, pluginId } = wallet.currencyInfo
  return (
    <Pressable delayLongPress={dragDelay} role="button" style={rowStyle} {...drag}>
      <View style={styles.handle}>
        <Ionicons aria-hidden color={theme.icon} name="menu" size={theme.rem(1.25)} />
      </View>
      <CardContent
        image={
          <View style={styles.icon}>
            <CurrencyIcon currencyCode={currencyCode} size={theme.rem(2)} uri={getCurrencyIcon(pluginId).symbolImageDarkMono} />
          </View>
        }
        subTitle={getWalletName(wallet)}
        subValue={fiat}
        title={currencyCode}
        value={crypto}
      />
    </Pressable>
  )
}

const dragDelay = 150

const getStyles = cacheStyles(({ modal, rem, tileBackground }) => ({
  row: { alignItems: 'center', backgroundColor: tileBackground, flexDirection: 'row', height: rem(4.25), paddingRight: rem(1) },
  lifted: { backgroundColor: modal },
  handle: { height: '100%', justifyContent: 'center', paddingHorizontal: rem(1) },
  icon: { marginRight: rem(1) },
  spinner: { flex: 1, height: '100%' },
}))
