import { encodeQR } from 'qr'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'

import type { SidesInput } from '../../../ui-kit/sides'
import { Touchable } from '../../../ui-kit/Touchable'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { useLayout } from '../scan/useLayout'
import { Fade } from '../themed/Fade'
import { getMarginSpacingStyles } from '../themed/spacing'

interface Props {
  /** Nothing yet: a spinner shows. */
  data?: string
  /** The quiet zone around the code, in its own squares. */
  cellsPadding?: number
  marginRem?: SidesInput
  onPress?: () => void
}

/** One shape for all dark squares, each run of them in a row as a box. */
function drawCode(data: string, padding: number) {
  const rows = encodeQR(data, 'raw', { border: padding, ecc: 'high' })
  let path = ''
  rows.forEach((row, y) => {
    for (let x = 0; x < row.length; x++) {
      const start = x
      while (row[x]) x++
      if (x > start) path += `M${start} ${y}h${x - start}v1h${start - x}z`
    }
  })
  return { path, size: rows.length }
}

/** A QR code as large as the space allows. */
export function QrCode({ cellsPadding = 1, data, marginRem = 2, onPress }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const [area, handleArea] = useLayout()
  const side = Math.min(area.width, area.height)
  const { path, size } = drawCode(data ?? '', cellsPadding)

  return (
    <View style={[styles.area, getMarginSpacingStyles(marginRem, theme.rem)]} onLayout={handleArea}>
      {side === 0 ? null : (
        <Touchable aria-label="QR" disabled={data == null} style={{ height: side, width: side }} onPress={onPress}>
          <ActivityIndicator color={theme.iconTappable} style={StyleSheet.absoluteFill} />
          <Fade visible={data != null}>
            <View style={styles.box}>
              <Svg height={side - theme.rem(1)} viewBox={`0 0 ${size} ${size}`} width={side - theme.rem(1)}>
                <Path d={path} fill={theme.qrForegroundColor} />
              </Svg>
            </View>
          </Fade>
        </Touchable>
      )}
    </View>
  )
}

const getStyles = cacheStyles(({ qrBackgroundColor, rem }) => ({
  area: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  box: { backgroundColor: qrBackgroundColor, borderRadius: rem(0.5), margin: rem(0.5) },
}))
