import { FlashList } from '@shopify/flash-list'
import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useRef } from 'react'
import { ActivityIndicator, RefreshControl, View } from 'react-native'

import { BuyCrypto } from './BuyCrypto'
import { TransactionListTop } from './TransactionListTop'
import { useTransactionSearch } from './useTransactionSearch'
import { ListCell } from '../../../platform/ListCell'
import { keepFocus } from '../../../ui-kit/textField/keepFocus'
import { fetchMoreTransactions } from '../../actions/transactions/transactionList'
import { Gradient } from '../../components/themed/Gradient'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { useHiddenTop } from '../../components/themed/useHiddenTop'
import { ZelkText } from '../../components/themed/ZelkText'
import { TransactionRow } from '../../components/transactions/TransactionRow'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import type { TransactionListTx } from '../../state/types/scenes'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** A date, or a payment of that date. */
type Item = string | TransactionListTx

function groupByDate(transactions: TransactionListTx[]): Item[] {
  const dates = new Map<string, Item[]>()
  for (const transaction of transactions) {
    const group = dates.get(transaction.dateString)
    if (group == null) dates.set(transaction.dateString, [transaction.dateString, transaction])
    else group.push(transaction)
  }
  return [...dates.values()].flat()
}

/** The history of the selected wallet in the selected currency. */
export function TransactionList() {
  const dispatch = useDispatch()
  const theme = useTheme()
  const styles = getStyles(theme)
  const walletId = useSelector(({ ui }) => ui.wallets.selectedWalletId)
  const currencyCode = useSelector(({ ui }) => ui.wallets.selectedCurrencyCode)
  const hasWallet = useSelector(({ ui }) => ui.wallets.byId[walletId] != null)
  const { currentCurrencyCode, currentWalletId, numTransactions, transactions } = useSelector(({ ui }) => ui.scenes.transactionList)
  const isLoaded = currentWalletId === walletId && currentCurrencyCode === currencyCode
  const loaded = isLoaded ? transactions : []

  const place = `${walletId} ${currencyCode}`
  const { begin, end, find, found, loading } = useTransactionSearch(place)
  const searching = found != null
  const items = loading ? [] : groupByDate(found == null ? loaded : loaded.filter(({ txid }) => found.has(txid)))

  const isOpen = useRef(false)
  // choosing what is chosen already empties the list too
  const isEmptied = isLoaded && transactions.length === 0 && numTransactions > 0
  useEffect(() => {
    if (isOpen.current && isEmptied) void dispatch(fetchMoreTransactions(walletId, currencyCode, false))
  }, [currencyCode, dispatch, isEmptied, walletId])
  useEffect(() => {
    void dispatch(fetchMoreTransactions(walletId, currencyCode, !isOpen.current))
    isOpen.current = true
  }, [currencyCode, dispatch, walletId])

  // the search field at the top of the header starts out of sight
  const list = useRef<FlashListRef<Item>>(null)
  const hiddenTop = useHiddenTop(list, searching || loaded.length === 0 ? 0 : theme.rem(4.5))

  // a few results never fill the screen: their end counts once, not again after every page
  const endedResults = useRef<Set<string>>(undefined)
  function handleEnd() {
    if (isLoaded && transactions.length >= numTransactions) return // or an empty list would reach its end with every answer
    if (found != null && found === endedResults.current) return
    endedResults.current = found
    void dispatch(fetchMoreTransactions(walletId, currencyCode, false))
  }

  const isWaiting = loading || (!searching && !(isLoaded && numTransactions === 0))
  const empty = (
    <View style={styles.empty}>
      {isWaiting ? (
        <ActivityIndicator color={theme.primaryText} size="large" />
      ) : searching ? (
        <ZelkText>{strings.transaction_list_search_no_result}</ZelkText>
      ) : (
        <BuyCrypto currencyCode={currencyCode} walletId={walletId} />
      )}
    </View>
  )
  const top = (
    <TransactionListTop
      key={place}
      currencyCode={currencyCode}
      isEmpty={loaded.length === 0}
      searching={searching}
      walletId={walletId}
      onSearch={(text) => void find(text)}
      onSearchBegin={begin}
      onSearchEnd={end}
    />
  )
  const renderItem = ({ item }: { item: Item }) =>
    typeof item === 'string' ? (
      <Gradient style={styles.date}>
        <ZelkText role="heading" style={styles.dateText}>
          {item}
        </ZelkText>
      </Gradient>
    ) : (
      <View {...keepFocus}>
        <TransactionRow currencyCode={currencyCode} transaction={item} walletId={walletId} />
      </View>
    )
  return (
    <SceneWrapper>
      {hasWallet ? (
        <FlashList
          ref={list}
          CellRendererComponent={ListCell}
          data={items}
          getItemType={getItemType}
          keyboardShouldPersistTaps="handled"
          keyExtractor={getKey}
          ListEmptyComponent={empty}
          ListHeaderComponent={top}
          maintainVisibleContentPosition={stayInPlace}
          // one that comes and goes would take the search field's focus along
          refreshControl={
            <RefreshControl
              enabled={items.length > 0}
              refreshing={false}
              tintColor={theme.searchListRefreshControlIndicator}
              onRefresh={items.length > 0 ? begin : undefined}
            />
          }
          renderItem={renderItem}
          {...hiddenTop}
          onEndReached={handleEnd}
          onEndReachedThreshold={0.5}
        />
      ) : (
        <ActivityIndicator color={theme.primaryText} size="large" style={styles.spinner} />
      )}
    </SceneWrapper>
  )
}

const getKey = (item: Item) => (typeof item === 'string' ? item : item.txid)
const getItemType = (item: Item) => typeof item
const stayInPlace = { disabled: true }

const getStyles = cacheStyles(({ rem }) => ({
  spinner: { flex: 1 },
  empty: { alignItems: 'center', height: rem(10), justifyContent: 'center', paddingHorizontal: rem(1) },
  date: { paddingHorizontal: rem(1), paddingVertical: rem(0.25) },
  dateText: { fontSize: rem(0.75) },
}))
