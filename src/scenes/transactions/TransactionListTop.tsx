import { useEffect, useRef, useState } from 'react'
import { View } from 'react-native'

import { SelectedWalletBox } from './SelectedWalletBox'
import { PressShield } from '../../../ui-kit/PressShield'
import { Touchable } from '../../../ui-kit/Touchable'
import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import type { OutlinedTextInputRef } from '../../components/themed/OutlinedTextInput'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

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
  const styles = getStyles(useTheme())
  const field = useRef<OutlinedTextInputRef>(null)
  const [input, setInput] = useState('')
  const newestInput = useRef('') // a cleared field loses the focus before it is drawn again

  useEffect(() => {
    if (searching) field.current?.focus()
  }, [searching])

  function handleChange(text: string) {
    newestInput.current = text
    setInput(text)
  }
  function handleDone() {
    handleChange('')
    field.current?.blur()
    onSearchEnd()
  }
  return (
    <View>
      {isEmpty && !searching ? null : (
        <View style={styles.searchRow}>
          <View style={styles.field}>
            <OutlinedTextInput
              ref={field}
              searchIcon
              label={strings.transaction_list_search}
              marginRem={[0, 0, 1]}
              returnKeyType="search"
              value={input}
              onBlur={() => onSearch(newestInput.current)}
              onChangeText={handleChange}
              onClear={() => onSearch('')}
              onFocus={onSearchBegin}
              onKeyPress={({ nativeEvent }) => {
                // on its way past the field
                if (nativeEvent.key === 'Tab' && input === '') onSearchEnd()
              }}
            />
          </View>
          {searching ? (
            <Touchable style={styles.done} onPress={handleDone}>
              <ZelkText style={styles.link}>{strings.string_done_cap}</ZelkText>
            </Touchable>
          ) : null}
        </View>
      )}
      {searching ? null : <SelectedWalletBox currencyCode={currencyCode} walletId={walletId} />}
      {isEmpty || searching ? null : <SceneHeader underline title={strings.fragment_transaction_list_transaction} />}
      {/* the wallet's name comes where "Done" was */}
      <PressShield key={String(searching)} />
    </View>
  )
}

const getStyles = cacheStyles(({ rem, textLink }) => ({
  searchRow: { alignItems: 'flex-start', flexDirection: 'row', marginHorizontal: rem(1), marginTop: rem(0.5) },
  field: { flex: 1 },
  done: { height: rem(3), justifyContent: 'center', paddingLeft: rem(0.75) },
  link: { color: textLink },
}))
