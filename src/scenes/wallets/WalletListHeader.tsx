import Ionicons from '@expo/vector-icons/Ionicons'
import { View } from 'react-native'

import { PromoCard } from './PromoCard'
import { WiredBalanceBox } from './WiredBalanceBox'
import { PressShield } from '../../../ui-kit/PressShield'
import { Touchable } from '../../../ui-kit/Touchable'
import { Fontello } from '../../components/themed/Fontello'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SearchRow } from '../../components/themed/SearchRow'
import { ZelkText } from '../../components/themed/ZelkText'
import { walletScenes } from '../../components/wallets/walletScenes'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  searching: boolean
  searchText: string
  openSortModal: () => void
  onChangeSearchText: (text: string) => void
  onChangeSearchingState: (searching: boolean) => void
}

/** Lies above the first wallet and scrolls away with it. */
export function WalletListHeader({ searching, searchText, openSortModal, onChangeSearchText, onChangeSearchingState }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <View>
      <SearchRow
        label={strings.wallet_list_wallet_search}
        searching={searching}
        value={searchText}
        onBegin={() => onChangeSearchingState(true)}
        onChangeText={onChangeSearchText}
        onEnd={() => onChangeSearchingState(false)}
      />
      {searching ? null : (
        <>
          <WiredBalanceBox />
          <SceneHeader style={styles.titleRow}>
            <ZelkText role="heading" style={styles.title}>
              {strings.title_wallets}
            </ZelkText>
            <Touchable aria-label={strings.wallet_list_add_wallet} hitSlop={theme.rem(0.5)} style={styles.add} onPress={walletScenes.createWallet}>
              <Ionicons aria-hidden color={theme.iconTappable} name="add" size={theme.rem(1.5)} />
            </Touchable>
            <Touchable aria-label={strings.wallet_list_sort_title} hitSlop={theme.rem(0.5)} onPress={openSortModal}>
              <Fontello aria-hidden color={theme.iconTappable} name="sort" size={theme.rem(1.5)} />
            </Touchable>
          </SceneHeader>
          <PromoCard />
        </>
      )}
      {/* the balance comes where "Done" was */}
      <PressShield key={String(searching)} />
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceMedium, rem }) => ({
  titleRow: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', marginRight: rem(1), paddingBottom: 0 },
  add: { marginRight: rem(1) },
  title: { flex: 1, fontFamily: fontFaceMedium, fontSize: rem(1.2) },
}))
