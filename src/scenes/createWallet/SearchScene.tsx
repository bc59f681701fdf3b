import { FlashList } from '@shopify/flash-list'
import { useState } from 'react'
import type { ReactElement } from 'react'
import { View } from 'react-native'

import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'

interface Props<Row> {
  title?: string
  autoFocus?: boolean
  label: string
  rows: Row[]
  getKey: (row: Row) => string
  /** The texts that a search looks into. */
  getTexts: (row: Row) => string[]
  renderRow: (row: Row) => ReactElement
}

/** Picks one row of a long list. */
export function SearchScene<Row>({ title, autoFocus, label, rows, getKey, getTexts, renderRow }: Props<Row>) {
  const [searchText, setSearchText] = useState('')
  const wanted = searchText.toLowerCase()
  const found = rows.filter((row) => getTexts(row).some((text) => text.toLowerCase().includes(wanted)))
  return (
    <SceneWrapper avoidKeyboard>
      {title == null ? null : <SceneHeader withTopMargin title={title} />}
      <OutlinedTextInput
        searchIcon
        autoCapitalize="words"
        autoCorrect={false}
        autoFocus={autoFocus}
        label={label}
        marginRem={[title == null ? 1 : 0, 1, 1]}
        returnKeyType="search"
        value={searchText}
        onChangeText={setSearchText}
      />
      <View style={{ flex: 1 }}>
        <FlashList data={found} keyboardShouldPersistTaps="handled" keyExtractor={getKey} renderItem={({ item }) => renderRow(item)} />
      </View>
    </SceneWrapper>
  )
}
