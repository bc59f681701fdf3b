import AntDesign from '@expo/vector-icons/AntDesign'
import Ionicons from '@expo/vector-icons/Ionicons'
import { useImperativeHandle, useRef } from 'react'
import type { Ref } from 'react'
import { Platform, TextInput, View } from 'react-native'
import type { TextInputProps, TextStyle } from 'react-native'
import Animated, { useAnimatedStyle, useDerivedValue, useSharedValue } from 'react-native-reanimated'

import { FieldCounter } from './FieldCounter'
import { getQuietIconColor } from './getQuietIconColor'
import { useFieldMotion } from './useFieldMotion'
import { ShrinkText } from '../../../ui-kit/ShrinkText'
import { remToMargin } from '../../../ui-kit/sides'
import type { SidesInput } from '../../../ui-kit/sides'
import { FieldOutline } from '../../../ui-kit/textField/FieldOutline'
import { FloatingLabel } from '../../../ui-kit/textField/FloatingLabel'
import { keepFocus } from '../../../ui-kit/textField/keepFocus'
import { useFieldColor } from '../../../ui-kit/textField/useFieldColor'
import { Touchable } from '../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

export interface OutlinedTextInputRef {
  focus: () => void
  blur: () => void
  isFocused: () => boolean
  clear: () => void
}

interface Props extends Omit<TextInputProps, 'value' | 'onFocus' | 'onBlur' | 'style'> {
  ref?: Ref<OutlinedTextInputRef>
  value: string
  label?: string
  error?: string
  searchIcon?: boolean
  clearIcon?: boolean
  /** Clearing takes the focus away too, as in a search field. */
  blurOnClear?: boolean
  marginRem?: SidesInput
  onFocus?: () => void
  onBlur?: () => void
  onClear?: () => void
}

const web = Platform.OS === 'web'

/** The app's text field: gaps in its outline make room for the label and for the number of characters left. */
export function OutlinedTextInput({
  ref,
  value,
  label,
  error,
  maxLength,
  searchIcon = false,
  clearIcon = true,
  blurOnClear = searchIcon,
  autoFocus = !searchIcon,
  multiline = false,
  marginRem,
  onChangeText,
  onFocus,
  onBlur,
  onClear,
  ...rest
}: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const input = useRef<TextInput>(null)
  const motion = useFieldMotion(error != null)
  const color = useFieldColor({ quiet: theme.secondaryText, active: theme.iconTappable, wrong: theme.dangerText }, motion.focus, motion.error)
  const labelWidth = useSharedValue(0)
  const counterWidth = useSharedValue(0)

  // a field with text in it looks the same with and without the focus
  const filled = value !== ''
  const open = useDerivedValue(() => (filled ? 1 : motion.focus.get()))
  const raised = useDerivedValue(() => (filled ? 1 : motion.label.get()))
  const [half, whole] = [theme.rem(0.5), theme.rem(1)]
  const topStart = useDerivedValue(() => whole + (label == null ? 0 : open.get() * (half + 0.75 * labelWidth.get())))
  const bottomEnd = useDerivedValue(() => (maxLength == null ? half : whole + open.get() * (half + counterWidth.get())))
  const errorShown = useAnimatedStyle(() => ({ opacity: motion.error.get() }))

  const focus = () => input.current?.focus()
  const blur = () => input.current?.blur()
  const isFocused = () => input.current?.isFocused() ?? false
  const clear = () => {
    input.current?.clear()
    onChangeText?.('')
    if (blurOnClear) blur()
    onClear?.()
  }
  useImperativeHandle(ref, () => ({ focus, blur, isFocused, clear }))

  const selectionColor = error == null ? theme.iconTappable : theme.dangerText
  const left = theme.rem(searchIcon ? 2.875 : 1)
  const right = theme.rem(clearIcon ? 2.875 : 1)
  return (
    <View style={[multiline && styles.grow, remToMargin(marginRem, 0.5, theme.rem)]}>
      <FieldOutline bottomEnd={bottomEnd} color={color} theme={theme} topStart={topStart} />
      {label == null ? null : (
        <View style={[styles.labelBand, { left, right }]}>
          <FloatingLabel
            color={color}
            progress={raised}
            raisedLeft={theme.rem(1.25)}
            restLeft={left}
            rise={theme.rem(1.5)}
            shrink={0.25}
            style={styles.label}
            width={labelWidth}
          >
            {label}
          </FloatingLabel>
        </View>
      )}
      <Animated.View aria-live="polite" style={[styles.errorLine, maxLength != null && styles.besideCounter, errorShown]}>
        <ShrinkText numberOfLines={1} style={styles.error}>
          {error}
        </ShrinkText>
      </Animated.View>
      {maxLength == null ? null : <FieldCounter error={motion.error} left={maxLength - value.length} progress={open} width={counterWidth} />}
      {searchIcon ? <Ionicons aria-hidden name="search-outline" style={[styles.icon, styles.searchIcon]} /> : null}
      <TextInput
        aria-label={label}
        autoCorrect={searchIcon ? false : undefined} // or phones search for a word in place of "fio"
        {...rest}
        ref={input}
        autoFocus={autoFocus}
        inputAccessoryViewButtonLabel={strings.string_done_cap} // of an iPhone's number pad
        maxLength={maxLength}
        multiline={multiline}
        selectionColor={selectionColor}
        style={[styles.input, multiline && styles.multiline, { paddingLeft: left, paddingRight: right }, web && webStyle(selectionColor)]}
        value={value}
        onBlur={() => {
          motion.leave()
          onBlur?.()
        }}
        onChangeText={onChangeText}
        onFocus={() => {
          motion.enter()
          onFocus?.()
        }}
      />
      {clearIcon && filled ? (
        <Touchable aria-label={strings.string_delete} style={styles.clearButton} onPress={clear} {...keepFocus}>
          <AntDesign aria-hidden name="close" style={styles.icon} />
        </Touchable>
      ) : null}
    </View>
  )
}

// the browser has its own names for the colour of the cursor and for a field that grows with its text
const webStyle = (caretColor: string) => ({ caretColor, fieldSizing: 'content', outlineStyle: 'solid', outlineWidth: 0 }) as TextStyle

const getStyles = cacheStyles((theme) => {
  const { rem } = theme
  const text = { fontFamily: theme.fontFaceDefault, fontSize: rem(1) } as const
  const space = rem(Platform.OS === 'ios' ? 0.625 : 0.75)
  return {
    grow: { flexGrow: 1, flexShrink: 1 },
    labelBand: { height: rem(3), justifyContent: 'center', pointerEvents: 'none', position: 'absolute', top: 0 },
    label: text,
    errorLine: { bottom: -rem(0.875), left: rem(0.75), pointerEvents: 'none', position: 'absolute', right: rem(0.75) },
    besideCounter: { right: rem(3.5) },
    error: { color: theme.dangerText, fontFamily: theme.fontFaceDefault, fontSize: rem(0.75) },
    icon: { color: getQuietIconColor(theme), fontSize: rem(1), padding: rem(1) },
    searchIcon: { left: 0, pointerEvents: 'none', position: 'absolute', top: 0 },
    clearButton: { position: 'absolute', right: 0, top: 0 },
    // the whole field is the text entry, so that a tap anywhere on it gives it the focus
    input: { ...text, color: theme.primaryText, minHeight: rem(3), paddingVertical: 0 },
    // a border, where text would scroll through a padding and behind the label
    multiline: { borderBottomWidth: space, borderColor: 'transparent', borderTopWidth: space, flexGrow: 1, flexShrink: 1, textAlignVertical: 'top' },
  }
})
