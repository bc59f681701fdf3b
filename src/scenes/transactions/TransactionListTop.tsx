import { useRef, useState } from 'react'
import { View } from 'react-native'

import { SelectedWalletBox } from './SelectedWalletBox'
import { PressShield } from '../../../ui-kit/PressShield'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SearchRow } from '../../components/themed/SearchRow'
import { strings } from '../../locales/strings'

interface Props {
  walletId: string
  currencyCode: string
  /** There is nothing to search. */
  isEmpty: boolean
  searching: boolean
  onSearchBegin: () => void
  onSearchEnd: () => void
  onSearch: (text: string) => void
}

/** Lies above the first payment and scrolls away with it. */
export function TransactionListTop({ walletId, currencyCode, isEmpty, searching, onSearchBegin, onSearchEnd, onSearch }: Props) {
  const [input, setInput] = useState('')
  const newestInput = useRef('') // a cleared field loses the focus before it is drawn again

  function handleChange(text: string) {
    newestInput.current = text
    setInput(text)
  }
  return (
    <View>
      {isEmpty && !searching ? null : (
        <SearchRow
          label={strings.transaction_list_search}
          searching={searching}
          value={input}
          onBegin={onSearchBegin}
          onBlur={() => onSearch(newestInput.current)}
          onChangeText={handleChange}
          onClear={() => onSearch('')}
          onEnd={onSearchEnd}
        />
      )}
      {searching ? null : <SelectedWalletBox currencyCode={currencyCode} walletId={walletId} />}
      {isEmpty || searching ? null : <SceneHeader underline title={strings.fragment_transaction_list_transaction} />}
      {/* the wallet's name comes where "Done" was */}
      <PressShield key={String(searching)} />
    </View>
  )
}
