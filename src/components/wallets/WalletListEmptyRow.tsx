import { View } from 'react-native'

import { useWalletMenu } from './useWalletMenu'
import { WalletListRow } from './WalletListRow'
import { WALLET_LIST_OPTIONS_ICON } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { SquareButton } from '../themed/SquareButton'
import { closeSwipedRow, SwipeRow } from '../themed/SwipeRow'

const buttonRem = 2.5

/** A wallet that is still loading. Its menu lies behind it, but for a picker. */
export function WalletListEmptyRow({ isModal, walletId }: { isModal: boolean; walletId: string }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const showMenu = useWalletMenu(walletId)
  if (isModal) return <WalletListRow currencyCode="" walletId={walletId} walletName="" />

  function openMenu(): void {
    closeSwipedRow()
    void showMenu()
  }
  return (
    <SwipeRow
      leftDistance={theme.rem(buttonRem)}
      renderHidden={() => (
        <View style={styles.button}>
          <SquareButton aria-label={strings.settings_options_title_cap} color="default" label={WALLET_LIST_OPTIONS_ICON} onPress={openMenu} />
        </View>
      )}
    >
      {() => <WalletListRow gradient currencyCode="" walletId={walletId} walletName="" onLongPress={openMenu} />}
    </SwipeRow>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  button: { alignSelf: 'flex-end', flex: 1, width: rem(buttonRem) },
}))
