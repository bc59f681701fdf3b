import AntDesign from '@expo/vector-icons/AntDesign'
import type { ComponentProps } from 'react'
import { ScrollView, Text, View } from 'react-native'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { Touchable } from '../../../ui-kit/Touchable'
import type { WalletMenuChoice, WalletMenuValue } from '../../helpers/walletListMenu'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { CurrencyIcon } from '../themed/CurrencyIcon'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { ThemedModal } from '../themed/ThemedModal'

interface Props {
  bridge: OverlayBridge<WalletMenuChoice | undefined>
  options: Array<{ label: string; value: WalletMenuChoice }>
  /** Both are unknown while the wallet is loading. */
  currencyCode?: string
  walletName?: string
  image?: string
}

type IconName = ComponentProps<typeof AntDesign>['name']
const icons: { [value in WalletMenuValue]: IconName } & { [split: `split ${string}`]: IconName | undefined } = {
  delete: 'warning',
  exportWalletTransactions: 'export',
  getRawKeys: 'lock',
  getSeed: 'key',
  manageTokens: 'plus',
  rawDelete: 'warning',
  rename: 'edit',
  resync: 'sync',
  viewXPub: 'eye',
}

/** What can be done with a wallet. Resolves the chosen option. */
export function WalletListMenuModal({ bridge, options, currencyCode, walletName, image }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const handleCancel = () => bridge.resolve(undefined)
  return (
    <ThemedModal bridge={bridge} label={strings.settings_options_title_cap} onCancel={handleCancel}>
      {walletName == null ? null : <ModalTitle center>{walletName}</ModalTitle>}
      {currencyCode == null ? null : (
        <View style={styles.currency}>
          <CurrencyIcon currencyCode={currencyCode} size={theme.rem(1)} uri={image} />
          <ModalTitle>{currencyCode}</ModalTitle>
        </View>
      )}
      <ScrollView style={styles.options}>
        {options.map(({ label, value }) => {
          const color = value === 'delete' ? theme.warningText : theme.primaryText
          return (
            <Touchable key={value} style={styles.option} onPress={() => bridge.resolve(value)}>
              <AntDesign aria-hidden color={color} name={icons[value] ?? 'arrows-alt'} size={theme.rem(1)} />
              <Text style={[styles.label, { color }]}>{label}</Text>
            </Touchable>
          )
        })}
      </ScrollView>
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ fontFaceDefault, rem }) => ({
  currency: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  options: { flexGrow: 0 },
  option: { alignItems: 'center', flexDirection: 'row', padding: rem(0.5) },
  label: { flexShrink: 1, fontFamily: fontFaceDefault, fontSize: rem(1), paddingHorizontal: rem(0.5) },
}))
