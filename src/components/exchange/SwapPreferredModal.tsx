import AntDesign from '@expo/vector-icons/AntDesign'
import { Image, ScrollView, View } from 'react-native'

import { getSwapPluginIcon } from './swapPluginIcons'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { Touchable } from '../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { ThemedModal } from '../themed/ThemedModal'
import { ZelkText } from '../themed/ZelkText'

export type SwapPreferredResult = { type: 'select'; pluginId?: string } | { type: 'cancel' }

interface Props {
  bridge: OverlayBridge<SwapPreferredResult>
  exchanges: ZelkAccount['swapConfig']
  selected?: string
}

/** Which provider is asked first; the first row leaves it to the price. */
export function SwapPreferredModal({ bridge, exchanges, selected }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const enabled = Object.values(exchanges).filter((exchange) => exchange.enabled)
  const infos = enabled.map(({ swapInfo }) => swapInfo).sort((a, b) => a.displayName.localeCompare(b.displayName))
  const rows = [{ pluginId: undefined, displayName: strings.swap_preferred_cheapest }, ...infos]
  const handleCancel = () => bridge.resolve({ type: 'cancel' })
  return (
    <ThemedModal bridge={bridge} onCancel={handleCancel}>
      <ModalTitle>{strings.swap_preferred_header}</ModalTitle>
      <ScrollView role="radiogroup" style={{ flexGrow: 0, maxHeight: theme.rem(2.25 * rows.length) }}>
        {rows.map(({ displayName, pluginId }) => (
          <Touchable
            key={pluginId ?? ''}
            aria-checked={pluginId === selected}
            role="radio"
            style={styles.row}
            onPress={() => bridge.resolve({ type: 'select', pluginId })}
          >
            <View style={styles.icon}>
              {pluginId == null ? (
                <AntDesign aria-hidden color={theme.iconTappable} name="bar-chart" size={theme.rem(1.25)} />
              ) : (
                <Image aria-hidden source={getSwapPluginIcon(pluginId)} style={styles.logo} />
              )}
            </View>
            <ZelkText style={styles.name}>{displayName}</ZelkText>
            {pluginId === selected ? <AntDesign aria-hidden color={theme.positiveText} name="check" size={theme.rem(1.25)} /> : null}
          </Touchable>
        ))}
      </ScrollView>
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  row: { alignItems: 'center', flexDirection: 'row', height: rem(2.25) },
  icon: { padding: rem(0.5) },
  logo: { height: rem(1.25), resizeMode: 'contain', width: rem(1.25) },
  name: { flex: 1 },
}))
