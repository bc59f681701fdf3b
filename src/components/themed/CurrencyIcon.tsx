/*
 * Shows a round picture of a given size and falls back to a coin of the same size when there is no
 * address or loading it fails.
 */
import { useEffect, useState } from 'react'
import { Image, Text, View } from 'react-native'

import { network } from '../../../platform/network'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  currencyCode: string
  size: number
  /** The picture's address, if the currency has one. */
  uri?: string
}

/** A currency's picture; without one, a coin with its code. */
export function CurrencyIcon({ currencyCode, size, uri }: Props) {
  const styles = getStyles(useTheme())
  // Holds the address that failed and not a mere flag, so a new `uri` is tried at once.
  const [missing, setMissing] = useState<string>()
  // Watches the network only after a failure; a connection clears the mark, and the picture is
  // tried again.
  useEffect(() => (missing == null ? undefined : network.watch((isConnected) => isConnected && setMissing(undefined))), [missing])
  const box = { borderRadius: size / 2, height: size, width: size }
  if (uri != null && uri !== missing) return <Image aria-hidden source={{ uri }} style={box} onError={() => setMissing(uri)} />
  // At size 40 a three-letter code gets 40 * 0.375 = 15, as 1.2 / 3 = 0.4 is capped; four letters
  // get 40 * 0.3 = 12.
  return (
    <View aria-hidden style={[styles.coin, box]}>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.code, { fontSize: size * Math.min(0.375, 1.2 / currencyCode.length) }]}>
        {currencyCode}
      </Text>
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceBold, sliderTabMore }) => ({
  coin: { alignItems: 'center', backgroundColor: sliderTabMore, justifyContent: 'center' },
  code: { color: 'white', fontFamily: fontFaceBold },
}))
