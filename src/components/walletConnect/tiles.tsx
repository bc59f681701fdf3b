import type { ReactNode } from 'react'
import { Image, View } from 'react-native'

import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import { convertNativeToDisplay } from '../../helpers/amounts'
import { toFixed } from '../../helpers/arithmetic'
import { MAX_CRYPTO_AMOUNT_CHARACTERS } from '../../helpers/constants'
import { formatNumber } from '../../helpers/numberFormat'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { FiatText } from '../themed/FiatText'
import { Tile } from '../themed/Tile'
import { ZelkText } from '../themed/ZelkText'

interface CryptoFiatProps {
  title: string
  nativeCryptoAmount: string
  cryptoCurrencyCode: string
  isoFiatCurrencyCode: string
  denomination: ZelkDenomination
}

/** An amount with its worth. */
export function CryptoFiatAmountTile({ cryptoCurrencyCode, denomination, isoFiatCurrencyCode, nativeCryptoAmount, title }: CryptoFiatProps) {
  const amount = formatNumber(toFixed(convertNativeToDisplay(denomination.multiplier)(nativeCryptoAmount), 0, MAX_CRYPTO_AMOUNT_CHARACTERS))
  return (
    <Tile title={title} type="static">
      <ZelkText>
        {`${amount} ${denomination.name} `}
        <FiatText
          parenthesisEnclosed
          cryptoCurrencyCode={cryptoCurrencyCode}
          cryptoExchangeMultiplier={denomination.multiplier}
          isoFiatCurrencyCode={isoFiatCurrencyCode}
          nativeCryptoAmount={nativeCryptoAmount}
        />
      </ZelkText>
    </Tile>
  )
}

/** A name beside its picture. */
export function IconTile({ children, icon, title }: { children: string; icon: string | ReactNode; title: string }) {
  const styles = getStyles(useTheme())
  return (
    <Tile title={title} type="static">
      <View style={styles.row}>
        {typeof icon === 'string' ? <Image aria-hidden source={{ uri: icon }} style={styles.icon} /> : <View style={styles.icon}>{icon}</View>}
        <ZelkText style={styles.name}>{children}</ZelkText>
      </View>
    </Tile>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  row: { alignItems: 'center', flexDirection: 'row', marginTop: rem(0.5) },
  icon: { height: rem(1.5), marginRight: rem(0.5), resizeMode: 'contain', width: rem(1.5) },
  name: { flex: 1 },
}))
