import Ionicons from '@expo/vector-icons/Ionicons'
import { useEffect, useRef } from 'react'
import { View } from 'react-native'

import { PromoCard } from './PromoCard'
import { WiredBalanceBox } from './WiredBalanceBox'
import { PressShield } from '../../../ui-kit/PressShield'
import { Touchable } from '../../../ui-kit/Touchable'
import { Fontello } from '../../components/themed/Fontello'
import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import type { OutlinedTextInputRef } from '../../components/themed/OutlinedTextInput'
import { SceneHeader } from '../../components/themed/SceneHeader'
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
  const field = useRef<OutlinedTextInputRef>(null)

  useEffect(() => {
    if (searching) field.current?.focus()
  }, [searching])

  function handleSearchDone(): void {
    onChangeSearchingState(false)
    field.current?.clear()
    field.current?.blur()
  }
  return (
    <View>
      <View style={styles.searchRow}>
        <View style={styles.field}>
          <OutlinedTextInput
            ref={field}
            searchIcon
            label={strings.wallet_list_wallet_search}
            marginRem={[0, 0, 1]}
            returnKeyType="search"
            value={searchText}
            onChangeText={onChangeSearchText}
            onFocus={() => onChangeSearchingState(true)}
            onKeyPress={({ nativeEvent }) => {
              // on its way past the field
              if (nativeEvent.key === 'Tab' && searchText === '') onChangeSearchingState(false)
            }}
          />
        </View>
        {searching ? (
          <Touchable style={styles.done} onPress={handleSearchDone}>
            <ZelkText style={styles.link}>{strings.string_done_cap}</ZelkText>
          </Touchable>
        ) : null}
      </View>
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

const getStyles = cacheStyles(({ fontFaceMedium, rem, textLink }) => ({
  searchRow: { alignItems: 'flex-start', flexDirection: 'row', marginHorizontal: rem(1), marginTop: rem(0.5) },
  field: { flex: 1 },
  done: { height: rem(3), justifyContent: 'center', paddingLeft: rem(0.75) },
  link: { color: textLink },
  titleRow: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', marginRight: rem(1), paddingBottom: 0 },
  add: { marginRight: rem(1) },
  title: { flex: 1, fontFamily: fontFaceMedium, fontSize: rem(1.2) },
}))
