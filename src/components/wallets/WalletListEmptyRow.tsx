import { View } from 'react-native'

import { MenuDots } from './MenuDots'
import { useWalletMenu } from './useWalletMenu'
import { WalletListRow } from './WalletListRow'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { SquareButton } from '../themed/SquareButton'
import { closeSwipedRow, SwipeRow } from '../themed/SwipeRow'

const buttonRem = 2.5

/** A wallet that is still loading. The button behind it opens its menu; in a picker, which has none, it only closes the row. */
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
            <MenuDots />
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
}))
