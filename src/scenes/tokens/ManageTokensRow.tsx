import FontAwesome from '@expo/vector-icons/FontAwesome'
import { View } from 'react-native'

import type { ZelkMetaToken } from '../../../core-shim/types/currencyInfo'
import { Touchable } from '../../../ui-kit/Touchable'
import { CurrencyIcon } from '../../components/themed/CurrencyIcon'
import { SwitchKnob } from '../../components/themed/SwitchKnob'
import { WalletListRow } from '../../components/wallets/WalletListRow'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  metaToken: ZelkMetaToken
  walletId: string
  symbolImage: string
  enabledList: string[]
  toggleToken: (currencyCode: string, enabled: boolean) => void
  /** Only the user's own tokens can be edited. */
  goToEditTokenScene?: (currencyCode: string) => void
}

/** A token, and whether the wallet shows it. */
export function ManageTokensRow({ metaToken, walletId, symbolImage, enabledList, toggleToken, goToEditTokenScene }: Props) {
  const { currencyCode, currencyName } = metaToken
  const isOn = enabledList.includes(currencyCode)
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <View>
      <WalletListRow
        gradient
        currencyCode={currencyCode}
        editIcon={goToEditTokenScene == null ? undefined : <FontAwesome aria-hidden color={theme.iconTappable} name="pencil" size={theme.rem(0.875)} />}
        icon={<CurrencyIcon currencyCode={currencyCode} size={theme.rem(2)} uri={symbolImage} />}
        walletId={walletId}
        walletName={currencyName}
        onPress={goToEditTokenScene && (() => goToEditTokenScene(currencyCode))}
      >
        <View style={styles.switchSpace} />
      </WalletListRow>
      {/* beside the row, not inside it: a press on the switch is none on the row */}
      <Touchable aria-checked={isOn} aria-label={currencyCode} role="switch" style={styles.switch} onPress={() => toggleToken(currencyCode, !isOn)}>
        <SwitchKnob value={isOn} />
      </Touchable>
    </View>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  switchSpace: { width: rem(3) },
  switch: { bottom: 0, justifyContent: 'center', position: 'absolute', right: rem(0.5), top: 0 },
}))
