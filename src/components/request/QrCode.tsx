import { ActivityIndicator, StyleSheet, View } from 'react-native'

import { QrCode as KitCode } from '../../../ui-kit/QrCode'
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

/** A QR code as large as the space allows. */
export function QrCode({ cellsPadding = 1, data, marginRem = 2, onPress }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const [area, handleArea] = useLayout()
  const side = Math.min(area.width, area.height)

  return (
    <View style={[styles.area, getMarginSpacingStyles(marginRem, theme.rem)]} onLayout={handleArea}>
      {side === 0 ? null : (
        <Touchable aria-label="QR" disabled={data == null} style={{ height: side, width: side }} onPress={onPress}>
          <ActivityIndicator animating={data == null} color={theme.iconTappable} style={StyleSheet.absoluteFill} />
          <Fade visible={data != null}>
            <View style={styles.box}>
              <KitCode
                backgroundColor={theme.qrBackgroundColor}
                data={data ?? ''}
                foregroundColor={theme.qrForegroundColor}
                padding={cellsPadding}
                size={side - theme.rem(1)}
              />
            </View>
          </Fade>
        </Touchable>
      )}
    </View>
  )
}

const getStyles = cacheStyles(({ qrBackgroundColor, rem }) => ({
  area: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  box: { backgroundColor: qrBackgroundColor, borderRadius: rem(0.5), margin: rem(0.5), overflow: 'hidden' },
}))
