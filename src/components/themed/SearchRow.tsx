import { useEffect, useRef } from 'react'
import { View } from 'react-native'

import { OutlinedTextInput } from './OutlinedTextInput'
import type { OutlinedTextInputRef } from './OutlinedTextInput'
import { ZelkText } from './ZelkText'
import { Touchable } from '../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  label: string
  searching: boolean
  value: string
  onBegin: () => void
  onEnd: () => void
  onBlur?: () => void
  onChangeText: (text: string) => void
  onClear?: () => void
}

/** The search field above a list, with "Done" beside it while the user searches. */
export function SearchRow({ label, searching, value, onBegin, onEnd, onBlur, onChangeText, onClear }: Props) {
  const styles = getStyles(useTheme())
  const field = useRef<OutlinedTextInputRef>(null)

  useEffect(() => {
    if (searching) field.current?.focus()
  }, [searching])

  function handleDone(): void {
    onChangeText('')
    field.current?.blur()
    onEnd()
  }
  return (
    <View style={styles.row}>
      <View style={styles.field}>
        <OutlinedTextInput
          ref={field}
          searchIcon
          label={label}
          marginRem={[0, 0, 1]}
          returnKeyType="search"
          value={value}
          onBlur={onBlur}
          onChangeText={onChangeText}
          onClear={onClear}
          onFocus={onBegin}
          onKeyPress={({ nativeEvent }) => {
            // on its way past the field
            if (nativeEvent.key === 'Tab' && value === '') onEnd()
          }}
        />
      </View>
      {searching ? (
        <Touchable style={styles.done} onPress={handleDone}>
          <ZelkText style={styles.link}>{strings.string_done_cap}</ZelkText>
        </Touchable>
      ) : null}
    </View>
  )
}

const getStyles = cacheStyles(({ rem, textLink }) => ({
  row: { alignItems: 'flex-start', flexDirection: 'row', marginHorizontal: rem(1), marginTop: rem(0.5) },
  field: { flex: 1 },
  done: { height: rem(3), justifyContent: 'center', paddingLeft: rem(0.75) },
  link: { color: textLink },
}))
