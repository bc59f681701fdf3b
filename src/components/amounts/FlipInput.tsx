import { useContext, useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { Ref } from 'react'
import { Image, TextInput, View } from 'react-native'
import type { TextInputProps } from 'react-native'
import { Menu, MenuOption, MenuOptions, MenuTrigger } from 'react-native-popup-menu'
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'

import { BlinkingCursor } from './BlinkingCursor'
import { useAmountField } from './useAmountField'
import { useAmounts } from './useAmounts'
import type { Side } from './useAmounts'
import { backButton } from '../../../platform/backButton'
import { clipboard } from '../../../platform/clipboard'
import { ModalTitleId } from '../../../ui-kit/overlay/ModalTitleId'
import { keepFocus } from '../../../ui-kit/textField/keepFocus'
import { openKeyboard } from '../../../ui-kit/textField/openKeyboard'
import { Touchable } from '../../../ui-kit/Touchable'
import { zeroString } from '../../helpers/amounts'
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
const spring = { mass: 1, stiffness: 121.6, damping: 25 } // comes to rest without a swing

/** An amount in two currencies. The lower line is typed, the upper one follows; a flip changes their places. */
export function FlipInput(props: Props) {
  const { headerCallback, headerLogo, headerText, isEditable = true, isFiatOnTop, isFocus = false, primaryInfo, ref, secondaryInfo } = props
  const { inputAccessoryViewID, onBlur, onError, onFocus, onNext, returnKeyType = 'done' } = props
  const theme = useTheme()
  const styles = getStyles(theme)
  const titleId = useContext(ModalTitleId)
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

  useEffect(() => {
    if (!isMenuOpen) return
    return backButton.watch(() => {
      setMenuOpen(false)
      return true
    })
  }, [isMenuOpen])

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
    openKeyboard(input.current)
  }
  useEffect(() => flip.set(withSpring(typedSide === 'secondary' ? 1 : 0, spring)), [flip, typedSide])

  const { fieldProps, pasteClipboard } = useAmountField({
    amount: amounts[typedSide],
    maxDecimals: infos[typedSide].maxEntryDecimals,
    onEnter(amount) {
      setMenuOpen(false) // it lies over the other amount, and would take the next press
      enter(typedSide, amount)
    },
    onError,
  })

  async function handleFieldPress(): Promise<void> {
    if (openKeyboard(input.current)) return
    try {
      if (await clipboard.hasText()) setMenuOpen(true)
    } catch (error) {
      showError(error)
    }
  }
  const handlePasteChoice = () => {
    setMenuOpen(false)
    input.current?.focus() // a browser gives it to the menu
    pasteClipboard().catch(showError)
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
          <ZelkText style={styles.upper}>{`${write(amounts[other] || '0')} ${infos[other].currencyName}`}</ZelkText>
        </Touchable>
        <Touchable style={[styles.line, styles.typedLine]} {...keepFocus} onPress={handleFieldPress}>
          {isEmpty ? <BlinkingCursor isShown={hasFocus} /> : null}
          <ZelkText minimumFontScale={0.4} style={[styles.typed, isEmpty && styles.muted]}>
            {isEmpty ? strings.string_amount : write(amount)}
          </ZelkText>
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
          <ZelkText nativeID={titleId} style={styles.headerText}>
            {headerText}
          </ZelkText>
        ) : (
          <RightChevronButton text={headerText} onPress={headerCallback} />
        )}
      </View>
      <Menu opened={isMenuOpen} onBackdropPress={() => setMenuOpen(false)}>
        <MenuTrigger disabled />
        <MenuOptions customStyles={{ optionsContainer: styles.menu }}>
          <MenuOption onSelect={handlePasteChoice}>
            <ZelkText style={styles.paste}>{strings.string_paste}</ZelkText>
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
        {...fieldProps}
        ref={input}
        caretHidden
        aria-label={strings.string_amount}
        autoCorrect={false}
        editable={isEditable}
        inputAccessoryViewButtonLabel={strings.string_done_cap}
        inputAccessoryViewID={inputAccessoryViewID}
        inputMode="decimal"
        returnKeyType={returnKeyType}
        spellCheck={false}
        style={styles.input}
        onBlur={() => {
          setHasFocus(false)
          onBlur?.()
        }}
        onFocus={() => {
          setHasFocus(true)
          onFocus?.()
        }}
        onSubmitEditing={onNext}
      />
    </View>
  )
}

const getStyles = cacheStyles(({ clipboardPopupText, deactivatedText, fontFaceBold, fontFaceMedium, rem, secondaryText }) => ({
  header: { alignItems: 'center', flexDirection: 'row', marginBottom: rem(0.75) },
  headerText: { flexShrink: 1, fontFamily: fontFaceBold, fontSize: rem(1) },
  logo: { borderRadius: rem(0.75), height: rem(1.5), marginRight: rem(0.5), width: rem(1.5) },
  row: { alignItems: 'center', flexDirection: 'row' },
  faces: { flex: 1, height: rem(4) },
  face: { backfaceVisibility: 'hidden', bottom: 0, left: 0, position: 'absolute', right: 0, top: 0 },
  line: { alignItems: 'center', flexDirection: 'row' },
  typedLine: { height: rem(2.5) },
  upper: { color: secondaryText, flexShrink: 1 },
  typed: { flexShrink: 1, fontFamily: fontFaceMedium, fontSize: rem(1.5) },
  unit: { flexShrink: 0, fontFamily: fontFaceMedium, fontSize: rem(1.5), marginLeft: rem(0.5) },
  muted: { color: deactivatedText },
  flipButton: { marginLeft: rem(0.5), padding: rem(0.25) },
  menu: { marginTop: rem(-1), paddingHorizontal: rem(0.5), paddingVertical: rem(0.25), width: 'auto' }, // above the typed line
  paste: { color: clipboardPopupText },
  // Android opens no keyboard for a field without an area
  input: { height: 1, opacity: 0, padding: 0, position: 'absolute', width: 1 },
}))
