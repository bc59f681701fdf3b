import { useEffect } from 'react'
import type { Ref } from 'react'
import { Platform, StyleSheet, Text, TextInput, View } from 'react-native'
import type { StyleProp, TextInputProps, TextStyle, ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle, useDerivedValue, useSharedValue, withTiming } from 'react-native-reanimated'

import { FloatingLabel } from './FloatingLabel'
import { useFieldColor } from './useFieldColor'

export interface MaterialTextFieldProps extends Omit<TextInputProps, 'style'> {
  ref?: Ref<TextInput>
  label?: string
  value?: string
  /** Stands under the field, in the colour of errors. */
  error?: string
  /** Whether a screen reader says the error by itself. */
  errorLive?: 'polite' | 'off'
  fontFamily?: string
  fontSize?: number
  labelFontSize?: number
  titleFontSize?: number
  containerStyle?: StyleProp<ViewStyle>
  baseColor: string
  tintColor: string
  errorColor: string
  textColor: string
  /** The line under the field. */
  titleTextStyle?: StyleProp<TextStyle>
}

/** A text field over a line, with a label that moves out of the way. */
export function MaterialTextField({
  label = '',
  value = '',
  error = '',
  errorLive = 'polite',
  fontFamily,
  fontSize = 16,
  labelFontSize = 12,
  titleFontSize = 12,
  containerStyle,
  baseColor,
  tintColor,
  errorColor,
  textColor,
  titleTextStyle,
  onFocus,
  onBlur,
  ...rest
}: MaterialTextFieldProps) {
  const hasError = error !== ''
  const filled = value !== ''
  const focus = useSharedValue(0)
  const wrong = useSharedValue(0)
  const labelWidth = useSharedValue(0)
  const color = useFieldColor({ quiet: baseColor, active: tintColor, wrong: errorColor }, focus, wrong)
  const raised = useDerivedValue(() => (filled ? 1 : focus.get()))
  const line = useAnimatedStyle(() => ({ backgroundColor: color.get(), height: 1 + focus.get(), marginBottom: -focus.get() }))
  useEffect(() => wrong.set(withTiming(hasError ? 1 : 0)), [hasError, wrong])

  const labelRoom = Math.round(labelFontSize * 1.4)
  const entryHeight = Math.round(fontSize * 2)
  const errorRoom = Math.round(titleFontSize * 1.4)
  return (
    <View style={containerStyle}>
      <View style={[styles.label, { height: entryHeight, top: labelRoom }]}>
        <FloatingLabel
          color={color}
          progress={raised}
          raisedLeft={0}
          restLeft={0}
          rise={(entryHeight + labelFontSize) / 2}
          shrink={1 - labelFontSize / fontSize}
          style={{ fontFamily, fontSize }}
          width={labelWidth}
        >
          {label}
        </FloatingLabel>
      </View>
      <TextInput
        aria-label={label}
        selectionColor={hasError ? errorColor : tintColor}
        {...rest}
        style={[styles.entry, { color: textColor, fontFamily, fontSize, height: entryHeight, marginTop: labelRoom }]}
        value={value}
        // as on phones; or in a browser what the field lies on would feel the click, and take the focus away again
        onStartShouldSetResponder={() => true}
        onBlur={(event) => {
          focus.set(withTiming(0))
          onBlur?.(event)
        }}
        onFocus={(event) => {
          focus.set(withTiming(1))
          onFocus?.(event)
        }}
      />
      <Animated.View style={line} />
      <Text
        aria-live={errorLive}
        style={[{ color: errorColor, fontFamily, fontSize: titleFontSize, lineHeight: errorRoom, minHeight: errorRoom }, titleTextStyle]}
      >
        {error}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  label: { justifyContent: 'center', left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  entry: { padding: 0, ...(Platform.OS === 'web' ? { outlineStyle: 'solid', outlineWidth: 0 } : undefined) },
})
