import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { useFeeTransaction } from '../../components/send/useFeeTransaction'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { convertTransactionFeeToDisplayFee } from '../../helpers/fees'
import { formatNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { useTheme } from '../../theme/themeContext'

interface Props {
  coreWallet: ZelkCurrencyWallet
  isLocked: boolean
  onPress: () => void
}

/** The network fee, which a wallet pays in its own currency whatever it sends. */
export function FeeTile({ coreWallet, isLocked, onPress }: Props) {
  const theme = useTheme()
  const { currencyCode, pluginId } = coreWallet.currencyInfo
  const display = useSelector((state) => getDisplayDenomination(state, pluginId, currencyCode))
  const exchange = useSelector((state) => getExchangeDenomination(state, pluginId, currencyCode))
  const exchangeRates = useSelector((state) => state.exchangeRates)
  const { transaction } = useFeeTransaction()

  const fee = convertTransactionFeeToDisplayFee(coreWallet, exchangeRates, transaction, display, exchange)
  const fiat = `${fee.fiatSymbol ?? ''} ${formatNumber(fee.fiatAmount)}`.trim()
  return (
    <Tile title={`${strings.string_fee}:`} type={isLocked ? 'static' : 'touchable'} onPress={onPress}>
      <ZelkText style={{ color: theme[fee.fiatStyle ?? 'primaryText'] }}>
        {`${fee.cryptoSymbol ?? ''} ${formatNumber(fee.cryptoAmount)} (${fiat})`.trim()}
      </ZelkText>
    </Tile>
  )
}
