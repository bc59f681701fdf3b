import FontAwesome from '@expo/vector-icons/FontAwesome'
import { View } from 'react-native'

import { mul } from '../../helpers/arithmetic'
import { formatTime } from '../../helpers/dateFormat'
import { emptyZelkDenomination } from '../../helpers/denominations'
import { formatFiat, getFiatSymbol } from '../../helpers/fiat'
import { describeStatus, formatRequestedAmount, getRequestCodes, hasAmount } from '../../helpers/fio/fioRequests'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import { getExchangeRate } from '../../state/selectors/rates'
import { getSelectedWallet } from '../../state/selectors/wallets'
import type { FioRequest } from '../../state/types/fio'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ClickableRow } from '../themed/ClickableRow'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  fioRequest: FioRequest
  /** By the user, to somebody else. */
  isSent?: boolean
  onSelect?: (fioRequest: FioRequest) => void
}

/** Who asks whom for how much. */
export function FioRequestRowConnector({ fioRequest, isSent = false, onSelect }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const { content, payee_fio_address, payer_fio_address, status, time_stamp } = fioRequest
  const { chainCode, tokenCode } = getRequestCodes(fioRequest)
  // a request names whole coins, whatever unit the user has chosen
  const denomination = useSelector((state) => {
    const info = state.ui.settings.plugins.allCurrencyInfos.find(({ currencyCode }) => currencyCode.toUpperCase() === chainCode)
    return info == null || getSelectedWallet(state) == null ? emptyZelkDenomination : getExchangeDenomination(state, info.pluginId, tokenCode)
  })
  const isoFiatCurrencyCode = useSelector((state) => getSelectedWallet(state)?.isoFiatCurrencyCode)
  const rate = useSelector((state) => (isoFiatCurrencyCode == null ? '0' : getExchangeRate(state, tokenCode, isoFiatCurrencyCode)))

  const worth = hasAmount(fioRequest) ? formatFiat(mul(rate, content.amount)) : '0'
  const statusLabel = isSent
    ? describeStatus(status, theme, theme.negativeText)
    : { text: `${strings.title_fio_requested} ${denomination.name || tokenCode}`, color: theme.deactivatedText }
  return (
    <ClickableRow autoHeight gradient highlight paddingRem={[0.75, 1]} onPress={() => onSelect?.(fioRequest)}>
      <FontAwesome aria-hidden name={isSent ? 'paper-plane' : 'history'} style={styles.icon} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <ZelkText numberOfLines={0} style={styles.name}>
            {isSent ? payer_fio_address : payee_fio_address}
          </ZelkText>
          <ZelkText style={styles.amount}>{`${denomination.symbol ?? ''} ${formatRequestedAmount(fioRequest)}`.trim()}</ZelkText>
        </View>
        <View style={styles.line}>
          <ZelkText disableFontScaling ellipsizeMode="tail" numberOfLines={1} style={styles.memo}>
            {`${formatTime(new Date(time_stamp))} ${content.memo === '' ? '' : `- ${content.memo}`}`}
          </ZelkText>
          <ZelkText style={styles.small}>{isoFiatCurrencyCode == null ? '' : `${getFiatSymbol(isoFiatCurrencyCode)} ${worth}`}</ZelkText>
        </View>
        <ZelkText style={[styles.small, { color: statusLabel.color }]}>{statusLabel.text}</ZelkText>
      </View>
    </ClickableRow>
  )
}

const getStyles = cacheStyles(({ primaryText, rem, secondaryText }) => ({
  icon: { color: primaryText, fontSize: rem(1), marginRight: rem(0.75), textAlign: 'center', width: rem(1.25) },
  texts: { flex: 1 },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  name: { flex: 1, marginRight: rem(0.5), minWidth: 0 },
  amount: { maxWidth: '50%' },
  memo: { color: secondaryText, flex: 1, fontSize: rem(0.75), marginRight: rem(0.5) },
  small: { color: secondaryText, fontSize: rem(0.75) },
}))
