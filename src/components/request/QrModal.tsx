import { useWindowDimensions, View } from 'react-native'

import { QrCode } from './QrCode'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayModal } from '../../../ui-kit/overlay/OverlayModal'
import { useTheme } from '../../theme/themeContext'

interface Props {
  bridge: OverlayBridge
  data?: string
}

/** A QR code as wide as the screen. */
export function QrModal({ bridge, data }: Props) {
  const { isDark } = useTheme()
  const { height, width } = useWindowDimensions()
  const side = Math.min(height, width)
  const close = () => bridge.resolve(undefined)
  return (
    <OverlayModal
      center
      backgroundColor="transparent"
      blur={isDark ? 'light' : 'dark'}
      bridge={bridge}
      label="QR"
      maxWidth={side}
      shadowOpacity={0}
      onCancel={close}
    >
      <View style={{ height: side }}>
        <QrCode data={data} marginRem={0.5} onPress={close} />
      </View>
    </OverlayModal>
  )
}
