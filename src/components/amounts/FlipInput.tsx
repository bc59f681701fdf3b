import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import type { Ref } from 'react'
import { Image, Platform, TextInput, View } from 'react-native'
import type { TextInputProps } from 'react-native'
import { Menu, MenuOption, MenuOptions, MenuTrigger } from 'react-native-popup-menu'
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'

import { BlinkingCursor } from './BlinkingCursor'
import { useAmounts } from './useAmounts'
import type { Side } from './useAmounts'
import { clipboard } from '../../../platform/clipboard'
import { ShrinkText } from '../../../ui-kit/ShrinkText'
import { Touchable } from '../../../ui-kit/Touchable'
import { truncateDecimals, zeroString } from '../../helpers/amounts'
import { formatNumberInput, prettifyNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { Fontello } from '../themed/Fontello'
import { RightChevronButton } from '../themed/RightChevronButton'
import { showError } from '../themed/showError'
import { ZelkText } from '../themed/ZelkText'

export interface FlipInputFieldInfo {
  currencyName: string
  currencyCode: string
  /** How many places may be typed, and how many are shown of what is computed. */
  maxEntryDecimals: number
  maxConversionDecimals: number
}

export interface FlipInputHandle {
  focus: () => void
  blur: () => void
}

interface Props extends Pick<TextInputProps, 'inputAccessoryViewID' | 'returnKeyType'> {
  ref?: Ref<FlipInputHandle>
  primaryInfo: FlipInputFieldInfo
  secondaryInfo: FlipInputFieldInfo
  ratio: string
  overridePrimaryDecimalAmount: string
  forceUpdateGuiCounter: number
  onAmountChanged: (primaryDecimalAmount: string) => void
  onError?: (message?: string) => void
  onNext?: () => void
  onFocus?: () => void
  onBlur?: () => void
  isEditable?: boolean
  isFiatOnTop: boolean
  isFocus?: boolean
  headerText: string
  headerLogo?: string
  headerCallback?: () => void
}

const focusDelay = 650 // a modal slides in first
const spring = { stiffness: 100, damping: 14 }

const isText = (key: string) => key.length === 1

/** An amount in two currencies. The lower line is typed, the upper one follows; a flip changes their places. */
export function FlipInput(props: Props) {
  const { headerCallback, headerLogo, headerText, isEditable = true, isFiatOnTop, isFocus = false, primaryInfo, ref, secondaryInfo } = props
  const { inputAccessoryViewID, onBlur, onError, onFocus, onNext, returnKeyType = 'done' } = props
  const theme = useTheme()
  const styles = getStyles(theme)
  const { amounts, enter } = useAmounts(props)
  const [typedSide, setTypedSide] = useState<Side>(isFiatOnTop ? 'secondary' : 'primary')
  // without a rate, what is typed in fiat would be worth nothing
  if (typedSide === 'secondary' && zeroString(props.ratio)) setTypedSide('primary')
  const [hasFocus, setHasFocus] = useState(false)
  const [isMenuOpen, setMenuOpen] = useState(false)
  const input = useRef<TextInput>(null)
  const infos = { primary: primaryInfo, secondary: secondaryInfo }

  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus(), blur: () => input.current?.blur() }))
  useEffect(() => {
    if (!isFocus) return
    const timer = setTimeout(() => input.current?.focus(), focusDelay)
    return () => clearTimeout(timer)
  }, [isFocus])

  const flip = useSharedValue(isFiatOnTop ? 1 : 0)
  const front = useAnimatedStyle(() => ({
    opacity: flip.get() < 0.5 ? 1 : 0,
    transform: [{ perspective: 1000 }, { rotateX: `${interpolate(flip.get(), [0, 1], [0, 180])}deg` }],
  }))
  const back = useAnimatedStyle(() => ({
    opacity: flip.get() < 0.5 ? 0 : 1,
    transform: [{ perspective: 1000 }, { rotateX: `${interpolate(flip.get(), [0, 1], [180, 360])}deg` }],
  }))
  function handleFlip(): void {
    setMenuOpen(false)
    setTypedSide(typedSide === 'primary' ? 'secondary' : 'primary')
    input.current?.focus()
  }
  useEffect(() => flip.set(withSpring(typedSide === 'secondary' ? 1 : 0, spring)), [flip, typedSide])

  // what one event types may come before the next drawing
  const typed = useRef('')
  useLayoutEffect(() => {
    typed.current = amounts[typedSide]
  })
  function enterText(text: string): void {
    typed.current = truncateDecimals(text, infos[typedSide].maxEntryDecimals, true)
    // the point stays while it is typed
    if (text.endsWith('.') && !typed.current.includes('.')) typed.current += '.'
    enter(typedSide, typed.current)
  }
  function handleKeys(text: string): void {
    const keys = text.replace(',', '.')
    if (text.length > 1) return handlePaste(text)
    if (!/^[\d.]$/.test(keys) || (keys === '.' && typed.current.includes('.'))) return onError?.(strings.invalid_character_error)
    onError?.()
    enterText(typed.current + keys)
  }
  /** "1,234.56" could mean two amounts, so nobody guesses. */
  function handlePaste(text: string): void {
    const amount = text.replace(/[^\d.,]/g, '').replace(',', '.')
    if (!/^\d*\.?\d*$/.test(amount) || !/\d/.test(amount)) return onError?.(strings.invalid_character_error)
    onError?.()
    enterText(amount)
  }

  // the field stays empty, and each system has its own way to report a key to such a field
  function handleChangeText(text: string): void {
    if (Platform.OS === 'web') handleKeys(text)
    else if (Platform.OS === 'android' && /^\d+$/.test(text)) handleKeys(text.slice(-1))
  }
  function handleKeyPress({ nativeEvent: { key } }: { nativeEvent: { key: string } }): void {
    if (key === 'Backspace') enterText(typed.current.slice(0, -1) || '0')
    else if (Platform.OS === 'ios' ? isText(key) : Platform.OS === 'android' && isText(key) && !/\d/.test(key)) handleKeys(key)
  }

  async function handleFieldPress(): Promise<void> {
    if (!hasFocus) return input.current?.focus()
    try {
      if ((await clipboard.getText()) !== '') setMenuOpen(true)
    } catch (error) {
      showError(error)
    }
  }
  const handlePasteChoice = () => {
    setMenuOpen(false)
    clipboard.getText().then(handlePaste).catch(showError)
  }

  function renderFace(side: Side) {
    const other = side === 'primary' ? 'secondary' : 'primary'
    const write = (amount: string) => formatNumberInput(prettifyNumber(amount))
    const amount = amounts[side]
    const isEmpty = amount === '' || amount === '0' || (zeroString(amount) && !hasFocus)
    return (
      <Animated.View
        aria-hidden={side !== typedSide}
        style={[styles.face, side === 'primary' ? front : back, { pointerEvents: side === typedSide ? 'auto' : 'none' }]}
      >
        <Touchable style={styles.line} onPress={handleFlip}>
          <ShrinkText style={styles.upper}>{`${write(amounts[other] || '0')} ${infos[other].currencyName}`}</ShrinkText>
        </Touchable>
        <Touchable style={[styles.line, styles.typedLine]} onPress={handleFieldPress}>
          {isEmpty ? <BlinkingCursor isShown={hasFocus} /> : null}
          <ShrinkText minimumFontScale={0.4} style={[styles.typed, isEmpty && styles.muted]}>
            {isEmpty ? strings.string_amount : write(amount)}
          </ShrinkText>
          {isEmpty ? null : <BlinkingCursor isShown={hasFocus} />}
          <ZelkText style={[styles.unit, isEmpty && styles.muted]}>{infos[side].currencyName}</ZelkText>
        </Touchable>
      </Animated.View>
    )
  }

  return (
    <View>
      <View style={styles.header}>
        {headerLogo ? <Image aria-hidden source={{ uri: headerLogo }} style={styles.logo} /> : null}
        {headerCallback == null ? (
          <ZelkText style={styles.headerText}>{headerText}</ZelkText>
        ) : (
          <RightChevronButton text={headerText} onPress={headerCallback} />
        )}
      </View>
      <Menu opened={isMenuOpen} onBackdropPress={() => setMenuOpen(false)}>
        <MenuTrigger disabled />
        <MenuOptions customStyles={{ optionsContainer: styles.menu }}>
          <MenuOption onSelect={handlePasteChoice}>
            <ZelkText>{strings.string_paste}</ZelkText>
          </MenuOption>
        </MenuOptions>
      </Menu>
      <View style={styles.row}>
        <View style={styles.faces}>
          {renderFace('primary')}
          {renderFace('secondary')}
        </View>
        <Touchable aria-hidden tabIndex={-1} style={styles.flipButton} onPress={handleFlip}>
          <Fontello aria-hidden color={theme.iconTappable} name="exchange" size={theme.rem(1.75)} />
        </Touchable>
      </View>
      <TextInput
        ref={input}
        caretHidden
        aria-label={strings.string_amount}
        autoCorrect={false}
        editable={isEditable}
        inputAccessoryViewID={inputAccessoryViewID}
        inputMode="decimal"
        returnKeyType={returnKeyType}
        spellCheck={false}
        style={styles.input}
        value=""
        onBlur={() => {
          setHasFocus(false)
          onBlur?.()
        }}
        onFocus={() => {
          setHasFocus(true)
          onFocus?.()
        }}
        onChangeText={handleChangeText}
        onKeyPress={handleKeyPress}
        onSubmitEditing={onNext}
      />
    </View>
  )
}

const getStyles = cacheStyles(({ deactivatedText, fontFaceBold, fontFaceDefault, fontFaceMedium, modal, primaryText, rem, secondaryText }) => ({
  header: { alignItems: 'center', flexDirection: 'row', marginBottom: rem(0.75) },
  headerText: { flexShrink: 1, fontFamily: fontFaceBold, fontSize: rem(1) },
  logo: { borderRadius: rem(0.75), height: rem(1.5), marginRight: rem(0.5), width: rem(1.5) },
  row: { alignItems: 'center', flexDirection: 'row' },
  faces: { flex: 1, height: rem(4) },
  face: { backfaceVisibility: 'hidden', bottom: 0, left: 0, position: 'absolute', right: 0, top: 0 },
  line: { alignItems: 'center', flexDirection: 'row' },
  typedLine: { height: rem(2.5) },
  upper: { color: secondaryText, flexShrink: 1, fontFamily: fontFaceDefault, fontSize: rem(1) },
  typed: { color: primaryText, flexShrink: 1, fontFamily: fontFaceMedium, fontSize: rem(1.5) },
  unit: { flexShrink: 0, fontFamily: fontFaceMedium, fontSize: rem(1.5), marginLeft: rem(0.5) },
  muted: { color: deactivatedText },
  flipButton: { marginLeft: rem(0.5), padding: rem(0.25) },
  menu: { backgroundColor: modal, padding: rem(0.5), width: 'auto' },
  input: { height: 0, opacity: 0, padding: 0, position: 'absolute', width: 0 },
}))
