/*
 * Draws a controlled text field with a label that rests where the text begins and moves up into
 * the border once the field has the focus or a text. Animated values for focus, error and label
 * position drive the outline and the label, while the React state `isFocused` decides what is
 * rendered. The label reports its width through `labelWidth`, from which the gap in the border is
 * worked out. The text belongs to the parent: typing and clearing reach it through `onChangeText`,
 * and it must pass the new `value` back.
 */
import Feather from '@expo/vector-icons/Feather'
import { useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { Ref } from 'react'
import { Platform, Text, TextInput, View } from 'react-native'
import type { TextInputProps, TextStyle } from 'react-native'
import { useDerivedValue, useSharedValue, withTiming } from 'react-native-reanimated'

import { remToMargin } from '../../../../ui-kit/sides'
import type { SidesInput } from '../../../../ui-kit/sides'
import { FieldOutline } from '../../../../ui-kit/textField/FieldOutline'
import { FloatingLabel } from '../../../../ui-kit/textField/FloatingLabel'
import { keepFocus } from '../../../../ui-kit/textField/keepFocus'
import { useFieldColor } from '../../../../ui-kit/textField/useFieldColor'
import { Touchable } from '../../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/**
 * `clear` empties the text and reports that through `onChangeText`, but it doesn't call `onClear`,
 * which is kept for the clear button.
 */
export interface ZelkTextFieldOutlinedRef {
  readonly isFocused: boolean
  focus: () => void
  blur: () => void
  clear: () => void
}

/**
 * `onBlur` and `onFocus` are redefined without an event. There is no placeholder, as the resting
 * label stands in its place.
 */
interface Props extends Omit<TextInputProps, 'onBlur' | 'onFocus' | 'placeholder' | 'style' | 'value'> {
  ref?: Ref<ZelkTextFieldOutlinedRef>
  value?: string
  label?: string
  error?: string | null
  size?: 'big' | 'small'
  showSearchIcon?: boolean
  /** Shows a clear button while the field has the focus. */
  isClearable?: boolean
  marginRem?: SidesInput
  onBlur?: () => void
  onClear?: () => void
  onFocus?: () => void
}

/** In rem. */
const metrics = {
  big: { font: 1, high: 1, wide: 1, gap: 0.75 },
  small: { font: 0.875, high: 0.65, wide: 0.75, gap: 0.5 },
}
/**
 * The share of its size that the label loses when raised: 0.3 leaves it at 70 percent.
 */
const shrink = 0.3

/** The text field of the login UI, whose label moves into the border. */
export function ZelkTextFieldOutlined({
  ref,
  value = '',
  label = '',
  error,
  size = 'big',
  showSearchIcon = true,
  isClearable = false,
  marginRem,
  onBlur,
  onChangeText,
  onClear,
  onFocus,
  ...rest
}: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const { font, high, wide, gap } = metrics[size]
  // Rem sizes turned into layout units. The icon's width is its 1 rem plus the gap, so 1.75 rem in
  // a big field and 1.5 rem in a small one. `map` also passes an index, so `theme.rem` must use
  // its first argument alone.
  const [fontSize, space, side, iconWidth, one] = [font, high, wide, 1 + gap, 1].map(theme.rem)

  const [isFocused, setFocused] = useState(false)
  const hasError = error != null && error !== ''
  const filled = value !== ''
  const focus = useSharedValue(0)
  const wrong = useSharedValue(hasError ? 1 : 0)
  // Starting at 1 for a field that already has a text shows its label raised at once, without an
  // animation on mount.
  const raised = useSharedValue(filled ? 1 : 0)
  const labelWidth = useSharedValue(0)
  const bottomEnd = useDerivedValue(() => one)
  // The gap grows with the label's rise. If 1 rem is 16 and the label is 100 wide, the value goes
  // from 16 at rest to 16 + 12 + 70 = 98 when raised. A width of 0, for a label not measured yet
  // or empty, leaves no gap.
  const topStart = useDerivedValue(() => (labelWidth.get() === 0 ? one : one + raised.get() * (0.75 * one + (1 - shrink) * labelWidth.get())))
  const color = useFieldColor({ quiet: theme.secondaryText, active: theme.iconTappable, wrong: theme.dangerText }, focus, wrong)

  // The error state is set without a transition, unlike the focus and the label.
  useEffect(() => wrong.set(hasError ? 1 : 0), [hasError, wrong])
  // also when the text came or went without the focus
  useEffect(() => raised.set(withTiming(filled || isFocused ? 1 : 0)), [filled, isFocused, raised])

  const input = useRef<TextInput>(null)
  // Emptying the native input isn't enough, because `value` still holds the old text until the
  // parent hears of the change and stores the empty one.
  const clear = () => {
    input.current?.clear()
    onChangeText?.('')
  }
  // Without a dependency list the handle is rebuilt on every render, so `isFocused` and `clear`
  // match the latest one.
  useImperativeHandle(ref, () => ({ isFocused, focus: () => input.current?.focus(), blur: () => input.current?.blur(), clear }))

  const selectionColor = hasError ? theme.dangerText : theme.iconTappable
  // Label and text share this left edge: 2.75 rem in a big field with the search icon, 1 rem
  // without it.
  const left = side + (showSearchIcon ? iconWidth : 0)
  const text = { fontFamily: theme.fontFaceDefault, fontSize }
  return (
    <View style={remToMargin(marginRem, 0.5, theme.rem)}>
      <FieldOutline bottomEnd={bottomEnd} color={color} theme={theme} topStart={topStart} />
      <View style={[styles.labelBand, { left, right: side }]}>
        <FloatingLabel
          color={color}
          progress={raised}
          raisedLeft={theme.rem(1.25)}
          restLeft={left}
          rise={space + 0.6 * fontSize}
          shrink={shrink}
          style={text}
          width={labelWidth}
        >
          {label}
        </FloatingLabel>
      </View>
      {showSearchIcon ? (
        <View style={[styles.searchIcon, { left: side }]}>
          <Feather aria-hidden color={theme.iconDeactivated} name="search" size={theme.rem(1)} />
        </View>
      ) : null}
      <TextInput
        aria-label={label}
        {...rest}
        ref={input}
        selectionColor={selectionColor}
        style={[
          styles.input,
          text,
          { paddingLeft: left, paddingRight: isClearable ? side + iconWidth : side, paddingVertical: space },
          Platform.OS === 'web' && webStyle(selectionColor),
        ]}
        value={value}
        onBlur={() => {
          // The shared value fades the colour, and the state lowers the label of an empty field
          // and removes the clear button. Both must change together, here and in `onFocus`.
          focus.set(withTiming(0))
          setFocused(false)
          onBlur?.()
        }}
        onChangeText={onChangeText}
        onFocus={() => {
          focus.set(withTiming(1))
          setFocused(true)
          onFocus?.()
        }}
      />
      {isClearable && isFocused ? (
        <Touchable
          aria-label={strings.delete}
          style={[styles.clearButton, { paddingHorizontal: side }]}
          // the button goes with the focus, so a keyboard can't reach it
          tabIndex={-1}
          onPress={() => {
            // The parent gets the empty text through `onChangeText` before it hears `onClear`.
            clear()
            onClear?.()
          }}
          {...keepFocus}
        >
          <Feather aria-hidden color={theme.icon} name="x" size={theme.rem(1)} />
        </Touchable>
      ) : null}
      <Text aria-live="polite" style={styles.error}>
        {error}
      </Text>
    </View>
  )
}

/**
 * An outline width of 0 removes the browser's own focus ring; the field's border shows the focus
 * instead.
 */
const webStyle = (caretColor: string) => ({ caretColor, outlineStyle: 'solid', outlineWidth: 0 }) as TextStyle

/**
 * The error is positioned absolutely and hangs below the field, so its coming and going doesn't
 * change the field's height. Long errors can run into what stands beneath.
 */
const getStyles = cacheStyles(({ dangerText, fontFaceDefault, primaryText, rem }) => ({
  labelBand: { bottom: 0, justifyContent: 'center', pointerEvents: 'none', position: 'absolute', top: 0 },
  searchIcon: { bottom: 0, justifyContent: 'center', pointerEvents: 'none', position: 'absolute', top: 0 },
  // the whole field is the text entry, so that a tap anywhere on it gives it the focus
  input: { color: primaryText },
  clearButton: { bottom: 0, justifyContent: 'center', position: 'absolute', right: 0, top: 0 },
  error: {
    bottom: -rem(0.75),
    color: dangerText,
    fontFamily: fontFaceDefault,
    fontSize: rem(0.5),
    left: rem(0.75),
    pointerEvents: 'none',
    position: 'absolute',
  },
}))
