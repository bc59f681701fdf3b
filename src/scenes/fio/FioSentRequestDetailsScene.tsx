import { ScrollView } from 'react-native'

import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { mul } from '../../helpers/arithmetic'
import { formatDate } from '../../helpers/dateFormat'
import { formatFiat, getFiatSymbol } from '../../helpers/fiat'
import { describeStatus, formatRequestedAmount, getRequestCodes, hasAmount } from '../../helpers/fio/fioRequests'
import { strings } from '../../locales/strings'
import type { FIO_SENT_REQUEST_DETAILS } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'
import { getExchangeRate } from '../../state/selectors/rates'
import { getSelectedWallet } from '../../state/selectors/wallets'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** A request that the user sent, as the list had it. */
export function FioSentRequestDetailsScene({ route }: SceneProps<typeof FIO_SENT_REQUEST_DETAILS>) {
  const { selectedFioSentRequest: request } = route.params
  const { content, payee_fio_address, payer_fio_address, status, time_stamp } = request
  const { tokenCode } = getRequestCodes(request)
  const theme = useTheme()
  const styles = getStyles(theme)
  const isoFiatCurrencyCode = useSelector((state) => getSelectedWallet(state)?.isoFiatCurrencyCode)
  const rate = useSelector((state) => (isoFiatCurrencyCode == null ? '0' : getExchangeRate(state, tokenCode, isoFiatCurrencyCode)))

  const worth = formatFiat(hasAmount(request) ? mul(rate, content.amount) : '0')
  const fiatText = isoFiatCurrencyCode == null ? '' : ` (${getFiatSymbol(isoFiatCurrencyCode)} ${worth})`
  const statusLabel = describeStatus(status, theme)
  return (
    <SceneWrapper background="header">
      <SceneHeader title={strings.title_fio_sent_request_details} underline />
      <ScrollView>
        <Tile body={`${formatRequestedAmount(request)} ${tokenCode}${fiatText}`} title={strings.fio_request_amount} type="static" />
        <Tile body={payee_fio_address} title={strings.fio_request_sent_details_from} type="static" />
        <Tile body={payer_fio_address} title={strings.fio_request_sent_details_to} type="static" />
        <Tile title={strings.string_status} type="static">
          <ZelkText style={[styles.status, { color: statusLabel.color }]}>{statusLabel.text}</ZelkText>
        </Tile>
        <Tile body={formatDate(new Date(time_stamp), true)} title={strings.fio_date_label} type="static" />
        <Tile body={content.memo} title={strings.unique_identifier_memo} type="static" />
      </ScrollView>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  status: { fontSize: rem(1) },
}))
