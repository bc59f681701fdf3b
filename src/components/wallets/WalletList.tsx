import { FlashList } from '@shopify/flash-list'
import type { FlashListRef } from '@shopify/flash-list'
import { useRef, useState } from 'react'
import type { ReactElement } from 'react'
import { RefreshControl } from 'react-native'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'

import type { WalletListOptions } from './getWalletList'
import { useWalletList } from './useWalletList'
import { WalletListCreateRow } from './WalletListCreateRow'
import { WalletListCurrencyRow } from './WalletListCurrencyRow'
import { WalletListEmptyRow } from './WalletListEmptyRow'
import type { WalletListItem } from './WalletListItem'
import { WalletListSectionHeader } from './WalletListSectionHeader'
import { WalletListSwipeRow } from './WalletListSwipeRow'
import { ListCell } from '../../../platform/ListCell'
import { useTheme } from '../../theme/themeContext'
import { closeSwipedRow } from '../themed/SwipeRow'
import { useHiddenTop } from '../themed/useHiddenTop'

interface Props extends WalletListOptions {
  /** Scrolls away with the first rows. */
  header?: ReactElement
  footer?: ReactElement
  /** The first row shows by itself what lies behind it. */
  showSlidingTutorial?: boolean
  /** The list was pulled down. */
  activateSearch?: () => void
  /** Of a picker: a row was chosen, or its wallet created. */
  onPress?: (walletId: string, currencyCode: string) => void
}

/** The account's wallets and their tokens: the home scene's list, or with `isModal` a picker's. */
export function WalletList({ header, footer, showSlidingTutorial = false, activateSearch, onPress = () => {}, ...options }: Props) {
  const { isModal = false, searching = false } = options
  const { rem, searchListRefreshControlIndicator } = useTheme()
  const list = useRef<FlashListRef<WalletListItem>>(null)
  const items = useWalletList(options)

  // the search field at the top of the header starts out of sight
  const top = isModal || searching ? 0 : rem(4.5)
  const hiddenTop = useHiddenTop(list, top)

  // the list reports that it was placed, too, which must not end the lesson
  const offset = useRef(0)
  function handleScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void {
    const { y } = nativeEvent.contentOffset
    const hasMoved = [offset.current, top].every((place) => Math.abs(y - place) >= 1)
    offset.current = y
    if (hasMoved) closeSwipedRow()
  }

  const [isTutorialOver, setTutorialOver] = useState(false)
  const endTutorial = showSlidingTutorial && !isTutorialOver ? () => setTutorialOver(true) : undefined

  function renderItem({ item, index }: { item: WalletListItem; index: number }): ReactElement {
    switch (item.type) {
      case 'header':
        return <WalletListSectionHeader title={item.title} />
      case 'create':
        return <WalletListCreateRow item={item} onPress={onPress} />
      case 'loading':
        return <WalletListEmptyRow isModal={isModal} walletId={item.id} />
    }
    const { currencyCode, id } = item
    if (isModal) return <WalletListCurrencyRow currencyCode={currencyCode} paddingRem={0} walletId={id} onPress={() => onPress(id, currencyCode)} />
    return <WalletListSwipeRow currencyCode={currencyCode} walletId={id} onOpenAlone={index === 0 ? endTutorial : undefined} />
  }
  return (
    <FlashList
      ref={list}
      CellRendererComponent={ListCell}
      data={items}
      getItemType={getItemType}
      keyboardShouldPersistTaps="handled"
      keyExtractor={getKey}
      ListFooterComponent={footer}
      ListHeaderComponent={header}
      maintainVisibleContentPosition={stayInPlace}
      refreshControl={isModal ? undefined : <RefreshControl refreshing={false} tintColor={searchListRefreshControlIndicator} onRefresh={activateSearch} />}
      renderItem={renderItem}
      {...hiddenTop}
      onScroll={handleScroll}
    />
  )
}

const getKey = (item: WalletListItem) => item.key
const getItemType = (item: WalletListItem) => item.type
const stayInPlace = { disabled: true }
