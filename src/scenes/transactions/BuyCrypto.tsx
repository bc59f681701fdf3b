import { View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { Touchable } from '../../../ui-kit/Touchable'
import { openBuyPartners } from '../../actions/partners/openBuyPartners'
import { CurrencyIcon } from '../../components/themed/CurrencyIcon'
import { ZelkText } from '../../components/themed/ZelkText'
import { getWalletIcon } from '../../components/wallets/getWalletIcon'
import { SPECIAL_CURRENCY_INFO } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  walletId: string
  currencyCode: string
}

/** In place of an empty history. */
export function BuyCrypto({ currencyCode, walletId }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const wallet = useSelector(({ ui }) => ui.wallets.byId[walletId])
  const isForSale = Object.values(SPECIAL_CURRENCY_INFO).some(({ chainCode, displayBuyCrypto }) => displayBuyCrypto && chainCode === currencyCode)
  return (
    <>
      {isForSale && wallet != null ? (
        <Touchable style={styles.tile} onPress={openBuyPartners}>
          <CurrencyIcon currencyCode={currencyCode} size={theme.rem(2)} uri={getWalletIcon(wallet, currencyCode)} />
          <View style={styles.space} />
          <ZelkText>{sprintf(strings.transaction_list_buy_crypto_message, wallet.currencyNames[currencyCode])}</ZelkText>
        </Touchable>
      ) : null}
      <ZelkText>{strings.transaction_list_no_tx_yet}</ZelkText>
    </>
  )
}

const getStyles = cacheStyles(({ cardBorder, cardBorderColor, cardBorderRadius, rem }) => ({
  tile: {
    alignItems: 'center',
    alignSelf: 'stretch',
    borderColor: cardBorderColor,
    borderRadius: cardBorderRadius,
    borderWidth: cardBorder,
    marginBottom: rem(1),
    padding: rem(1),
  },
  space: { height: rem(0.5) },
}))
