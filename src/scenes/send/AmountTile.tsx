import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { convertNativeToDisplay, convertNativeToExchange, zeroString } from '../../helpers/amounts'
import { formatFiat, getFiatSymbol } from '../../helpers/fiat'
import { formatNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { convertCurrency } from '../../state/selectors/rates'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  coreWallet: ZelkCurrencyWallet
  currencyCode: string
  isLocked: boolean
  onPress: () => void
}

/** What is paid: in the unit that the user chose, and its worth. */
export function AmountTile({ coreWallet, currencyCode, isLocked, onPress }: Props) {
  const styles = getStyles(useTheme())
  const { fiatCurrencyCode } = coreWallet
  const { pluginId } = coreWallet.currencyInfo
  const nativeAmount = useSelector((state) => state.ui.scenes.sendConfirmation.nativeAmount)
  const display = useSelector((state) => getDisplayDenomination(state, pluginId, currencyCode))
  const { multiplier } = useSelector((state) => getExchangeDenomination(state, pluginId, currencyCode))
  const isZero = zeroString(nativeAmount)
  const fiatAmount = useSelector((state) =>
    isZero ? '0' : convertCurrency(state, currencyCode, fiatCurrencyCode, convertNativeToExchange(multiplier)(nativeAmount)),
  )

  return (
    <Tile title={strings.fio_request_amount} type={isLocked ? 'static' : 'touchable'} onPress={onPress}>
      <ZelkText minimumFontScale={0.35} numberOfLines={1} style={[styles.amount, nativeAmount === '' && styles.empty]}>
        {nativeAmount === '' ? strings.string_tap_to_edit : `${formatNumber(convertNativeToDisplay(display.multiplier)(nativeAmount))} ${display.name}`}
      </ZelkText>
      {isZero ? null : <ZelkText>{`${getFiatSymbol(fiatCurrencyCode)} ${formatFiat(fiatAmount)}`.trim()}</ZelkText>}
    </Tile>
  )
}

const getStyles = cacheStyles(({ deactivatedText, rem }) => ({
  amount: { fontSize: rem(2) },
  empty: { color: deactivatedText },
}))
