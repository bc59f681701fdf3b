import { View } from 'react-native'

import { useWalletMenu } from './useWalletMenu'
import { WalletListRow } from './WalletListRow'
import { WALLET_LIST_OPTIONS_ICON } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { SquareButton } from '../themed/SquareButton'
import { closeSwipedRow, SwipeRow } from '../themed/SwipeRow'
import { ZelkText } from '../themed/ZelkText'

const buttonRem = 2.5

/** A wallet that is still loading. Its menu lies behind it; a picker has none. */
export function WalletListEmptyRow({ isModal, walletId }: { isModal: boolean; walletId: string }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const showMenu = useWalletMenu(walletId)

  function openMenu(): void {
    closeSwipedRow()
    if (!isModal) showMenu()
  }
  return (
    <SwipeRow
      leftDistance={theme.rem(buttonRem)}
      renderHidden={() => (
        <View style={styles.button}>
          <SquareButton aria-label={strings.settings_options_title_cap} color="default" onPress={openMenu}>
            <ZelkText style={styles.dots}>{WALLET_LIST_OPTIONS_ICON}</ZelkText>
          </SquareButton>
        </View>
      )}
    >
      {() => (
        <WalletListRow
          currencyCode=""
          gradient={!isModal}
          longPressLabel={strings.settings_options_title_cap}
          walletId={walletId}
          walletName=""
          onLongPress={isModal ? undefined : openMenu}
        />
      )}
    </SwipeRow>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  button: { alignSelf: 'flex-end', flex: 1, width: rem(buttonRem) },
  dots: { fontSize: rem(1.25) },
}))
