import { useState } from 'react'
import type { ComponentProps, ReactElement } from 'react'
import { FlatList } from 'react-native'

import { ModalCloseArrow } from './ModalCloseArrow'
import { ModalTitle } from './ModalTitle'
import { OutlinedTextInput } from './OutlinedTextInput'
import { ThemedModal } from './ThemedModal'
import { useFilter } from './useFilter'
import type { RowFilter } from './useFilter'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'

type InputProps = Omit<ComponentProps<typeof OutlinedTextInput>, 'onChangeText' | 'onSubmitEditing' | 'value'>

interface Props<Row, Result> extends InputProps {
  /** The rows resolve it; so does the typed text, unless `onSubmitEditing` takes it. */
  bridge: OverlayBridge<Result | string | undefined>
  closeArrow?: boolean
  initialValue?: string
  onSubmitEditing?: (text: string) => void
  rowComponent?: (row: Row) => ReactElement | null
  rowDataFilter?: RowFilter<Row>
  rowsData?: readonly Row[]
  /** Shows the search field. */
  textInput?: boolean
  title?: string
}

export function ListModal<Row, Result = never>({
  bridge,
  closeArrow = true,
  initialValue = '',
  onSubmitEditing = (text) => bridge.resolve(text),
  rowComponent = () => null,
  rowDataFilter,
  rowsData = [],
  textInput = true,
  title,
  ...inputProps
}: Props<Row, Result>) {
  const [text, setText] = useState(initialValue)
  const [rows, setFilterText] = useFilter(rowsData, rowDataFilter)
  const handleCancel = () => bridge.resolve(undefined)

  function handleChange(next: string): void {
    setText(next)
    setFilterText(next)
  }

  return (
    <ThemedModal bridge={bridge} fill onCancel={handleCancel}>
      {title == null ? null : <ModalTitle>{title}</ModalTitle>}
      {textInput ? (
        <OutlinedTextInput
          aria-label={inputProps.label ?? title}
          autoCapitalize="words"
          autoCorrect={false}
          blurOnClear
          marginRem={[1, 0.5]}
          returnKeyType="done"
          searchIcon
          {...inputProps}
          value={text}
          onChangeText={handleChange}
          onSubmitEditing={() => onSubmitEditing(text)}
        />
      ) : null}
      <FlatList
        data={rows}
        initialNumToRender={12}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        keyExtractor={(_, index) => String(index)}
        renderItem={({ item }) => rowComponent(item)}
        style={{ flex: 1 }}
      />
      {closeArrow ? <ModalCloseArrow onPress={handleCancel} /> : null}
    </ThemedModal>
  )
}
