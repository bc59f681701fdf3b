import { FlashList } from '@shopify/flash-list'
import { ActivityIndicator, View } from 'react-native'

import type { useFioRequests } from './useFioRequests'
import { ListCell } from '../../../platform/ListCell'
import { FioRequestRowConnector } from '../../components/fio/FioRequestRow'
import { Gradient } from '../../components/themed/Gradient'
import { HIDDEN_MENU_BUTTONS_WIDTH, HiddenMenuButtons } from '../../components/themed/HiddenMenuButtons'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SwipeRow } from '../../components/themed/SwipeRow'
import { ZelkText } from '../../components/themed/ZelkText'
import { formatDate } from '../../helpers/dateFormat'
import { isRejectedFioRequest, isSentFioRequest } from '../../helpers/fio/fioRequests'
import { strings } from '../../locales/strings'
import type { FioRequest } from '../../state/types/fio'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** A date, or a request of that date. */
type Item = string | FioRequest

function insertDates(requests: FioRequest[]): Item[] {
  let lastDate: string
  return requests.flatMap((request) => {
    const date = formatDate(new Date(request.time_stamp), true)
    if (date === lastDate) return request
    lastDate = date
    return [date, request]
  })
}

interface Props {
  list: ReturnType<typeof useFioRequests>
  isSent?: boolean
  onClose: (fioRequest: FioRequest) => void
  onSelect: (fioRequest: FioRequest) => void
}

/** The requests of one kind by days. Behind an open one lies a way to be done with it. */
export function FioRequestList({ isSent = false, list, onClose, onSelect }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const { loading, loadMore, requests } = list

  const renderItem = ({ item }: { item: Item }) => {
    if (typeof item === 'string') {
      return (
        <Gradient style={styles.date}>
          <ZelkText role="heading" style={styles.dateText}>
            {item}
          </ZelkText>
        </Gradient>
      )
    }
    const isOpen = !isSent || !(isSentFioRequest(item.status) || isRejectedFioRequest(item.status))
    const label = isSent ? strings.string_cancel_cap : strings.swap_terms_reject_button
    return (
      // the list draws other requests with the same row, which must not be open for them
      <SwipeRow
        key={item.fio_request_id}
        leftDistance={isOpen ? theme.rem(HIDDEN_MENU_BUTTONS_WIDTH) : 0}
        renderHidden={(state) => <HiddenMenuButtons rightSwipable={{ color: 'danger', label, onPress: () => onClose(item) }} state={state} />}
      >
        {(state, isDragged) => <FioRequestRowConnector fioRequest={item} isSent={isSent} onSelect={isDragged ? undefined : onSelect} />}
      </SwipeRow>
    )
  }
  return (
    <View style={styles.half}>
      <SceneHeader title={isSent ? strings.fio_sent_requests : strings.fio_pending_requests} underline withTopMargin={isSent} />
      {requests.length > 0 ? (
        <FlashList
          CellRendererComponent={ListCell}
          data={insertDates(requests)}
          getItemType={getItemType}
          keyExtractor={getKey}
          renderItem={renderItem}
          onEndReached={loadMore}
          onEndReachedThreshold={0.5}
        />
      ) : loading ? (
        <ActivityIndicator color={theme.iconTappable} style={styles.spinner} />
      ) : (
        <ZelkText style={styles.empty}>{strings.fio_no_requests_label}</ZelkText>
      )}
    </View>
  )
}

const getKey = (item: Item, index: number) => (typeof item === 'string' ? `${item} ${index}` : String(item.fio_request_id))
const getItemType = (item: Item) => typeof item

const getStyles = cacheStyles(({ primaryText, rem }) => ({
  half: { height: '50%' },
  date: { paddingBottom: rem(0.5), paddingLeft: rem(1), paddingRight: rem(1.5), paddingTop: rem(0.5) },
  dateText: { color: primaryText, fontSize: rem(0.75) },
  spinner: { margin: rem(1) },
  empty: { fontSize: rem(0.75), marginHorizontal: rem(1), opacity: 0.5 },
}))
