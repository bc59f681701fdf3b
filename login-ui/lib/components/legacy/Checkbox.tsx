/*
 * Draws a labelled checkbox that holds its own checked state and reports each press through
 * `onChange`. While disabled it takes no presses and shows `value`, which is how `PasswordStatus`
 * uses it as a read-only mark.
 */
import { useState } from 'react'
import { Image, Pressable, Text, View } from 'react-native'
import type { ImageSourcePropType, StyleProp, TextStyle, ViewStyle } from 'react-native'

interface Props {
  label: string
  /** While disabled, the mark follows it; otherwise it is only where the mark begins. */
  value?: boolean
  checkedImage: ImageSourcePropType
  uncheckedImage: ImageSourcePropType
  disabled?: boolean
  style: { container: StyleProp<ViewStyle>; checkbox: StyleProp<ViewStyle>; labelContainer?: StyleProp<ViewStyle>; text: StyleProp<TextStyle> }
  testID?: string
  onChange?: (checked: boolean) => void
}

/** The checkbox of the older scenes. */
export function Checkbox({ label, value = false, checkedImage, uncheckedImage, disabled = false, style, testID, onChange }: Props) {
  const [checked, setChecked] = useState(value)
  // Setting state while rendering makes React render again before anything is painted, so the old
  // mark is not seen. The comparison ends the loop.
  if (disabled && checked !== value) setChecked(value)

  function handlePress(): void {
    setChecked(!checked)
    // `checked` is still the value of this render, so both calls get the same new one.
    onChange?.(!checked)
  }
  return (
    <Pressable aria-checked={checked} aria-label={label} disabled={disabled} role="checkbox" style={style.container} testID={testID} onPress={handlePress}>
      <View style={style.checkbox}>
        <Image source={checked ? checkedImage : uncheckedImage} />
      </View>
      <View style={style.labelContainer}>
        <Text style={style.text}>{`${label} `}</Text>
      </View>
    </Pressable>
  )
}
