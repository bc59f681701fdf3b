import { FlashList } from '@shopify/flash-list'
import { useState } from 'react'
import type { ReactElement } from 'react'
import { View } from 'react-native'

import { OutlinedTextInput } from '../../components/themed/OutlinedTextInput'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'

interface Props<Row> {
  title: string
  label: string
  rows: Row[]
  getKey: (row: Row) => string
  /** The texts that a search looks into. */
  getTexts: (row: Row) => string[]
  renderRow: (row: Row) => ReactElement
}

/** A step that picks one row of a long list. */
export function SearchScene<Row>({ title, label, rows, getKey, getTexts, renderRow }: Props<Row>) {
  const [searchText, setSearchText] = useState('')
  const wanted = searchText.toLowerCase()
  const found = rows.filter((row) => getTexts(row).some((text) => text.toLowerCase().includes(wanted)))
  return (
    <SceneWrapper avoidKeyboard>
      <SceneHeader withTopMargin title={title} />
      <OutlinedTextInput
        searchIcon
        autoCapitalize="words"
        autoCorrect={false}
        label={label}
        marginRem={[0, 1, 1]}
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
