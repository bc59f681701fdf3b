import { useRef, useState } from 'react'
import type { ReactNode } from 'react'
import { Platform, Pressable, StyleSheet, TextInput } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { readTypedNumber } from '../../../ui-kit/readTypedNumber'
import { openKeyboard } from '../../../ui-kit/textField/openKeyboard'
import { validatePin } from '../actions/signUp/signUpFields'
import { strings } from '../locales/strings'
import { useDispatch, useSelector } from '../state/hooks'

interface Props {
  children: ReactNode
  maxLength?: number
  /** Of the ring that shows the focus in a browser. */
  ringColor: string
  style?: StyleProp<ViewStyle>
}

/** Takes the digits of a new PIN for its children to count. The text field that lies over them shows nothing of its own but the focus. */
export function PinEntry({ children, maxLength = 4, ringColor, style }: Props) {
  const dispatch = useDispatch()
  const input = useRef<TextInput>(null)
  const [isFocused, setFocused] = useState(false)
  const pin = useSelector((state) => state.create.pin)
  const handleChange = (text: string) => {
    const typed = readTypedNumber(text)
    if (/^[0-9]*$/.test(typed)) dispatch(validatePin(typed))
  }
  return (
    <Pressable accessible={false} style={[style, styles.whole]} tabIndex={-1} onPress={() => openKeyboard(input.current)}>
      {children}
      <TextInput
        ref={input}
        aria-label={strings.pin}
        autoComplete="off"
        autoFocus
        caretHidden
        keyboardType="number-pad"
        maxLength={maxLength}
        style={[StyleSheet.absoluteFill, styles.entry, Platform.OS === 'web' && { outlineColor: ringColor, outlineWidth: isFocused ? 1 : 0 }]}
        value={pin}
        onBlur={() => setFocused(false)}
        onChangeText={handleChange}
        onFocus={() => setFocused(true)}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // a tap on the text itself could put what is typed next between the digits
  whole: { pointerEvents: 'box-only' },
  entry: { borderRadius: 5, color: 'transparent', outlineOffset: 8, outlineStyle: 'solid' },
})
