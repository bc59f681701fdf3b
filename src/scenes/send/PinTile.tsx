import { useRef } from 'react'
import { TextInput, View } from 'react-native'

import { describeLockOut } from '../../../login-ui/lib/index'
import { readTypedNumber } from '../../../ui-kit/readTypedNumber'
import { openKeyboard } from '../../../ui-kit/textField/openKeyboard'
import { useSecondsLeft } from '../../../ui-kit/useSecondsLeft'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const maxLength = 4

export function PinDots({ pinLength, maxLength }: { pinLength: number; maxLength: number }) {
  const styles = getStyles(useTheme())
  return (
    <View aria-hidden style={styles.dots}>
      {Array.from({ length: maxLength }, (_, i) => (
        <View key={i} style={[styles.dot, i < pinLength && styles.filled]} />
      ))}
    </View>
  )
}

/** Takes the PIN that a large payment needs. Its keys go to a field that nobody sees. */
export function PinTile({ onBlur, onFocus }: { onBlur: () => void; onFocus: () => void }) {
  const styles = getStyles(useTheme())
  const dispatch = useDispatch()
  const { pin, pinLockedUntil } = useSelector((state) => state.ui.scenes.sendConfirmation)
  const secondsLocked = useSecondsLeft(pinLockedUntil)
  const input = useRef<TextInput>(null)

  function handleChangePin(newPin: string) {
    dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_PIN', data: { pin: newPin } })
    if (newPin.length >= maxLength) input.current?.blur()
  }
  function handleFocus() {
    // whoever comes back to a full field was wrong, and it has no room for another PIN
    if (pin.length >= maxLength) handleChangePin('')
    onFocus()
  }
  return (
    <View>
      <Tile title={strings.four_digit_pin} type="touchable" onPress={() => void openKeyboard(input.current)}>
        <PinDots maxLength={maxLength} pinLength={pin.length} />
        {secondsLocked > 0 ? <ZelkText style={styles.locked}>{describeLockOut(secondsLocked)}</ZelkText> : null}
      </Tile>
      <TextInput
        ref={input}
        secureTextEntry
        aria-label={strings.four_digit_pin}
        autoComplete="off"
        inputAccessoryViewButtonLabel={strings.string_done_cap}
        keyboardType="numeric"
        maxLength={maxLength}
        returnKeyType="done"
        style={styles.input}
        tabIndex={-1}
        value={pin}
        onBlur={onBlur}
        onChangeText={(text) => handleChangePin(readTypedNumber(text))}
        onFocus={handleFocus}
      />
    </View>
  )
}

const getStyles = cacheStyles(({ dangerText, iconTappable, rem, thinLineWidth }) => ({
  dots: { flexDirection: 'row', marginTop: rem(0.25) },
  dot: { borderColor: iconTappable, borderRadius: rem(0.5), borderWidth: thinLineWidth, height: rem(1), marginRight: rem(0.5), width: rem(1) },
  filled: { backgroundColor: iconTappable },
  locked: { color: dangerText, fontSize: rem(0.75), marginTop: rem(0.5) },
  input: { height: 1, opacity: 0, position: 'absolute', width: 1 },
}))
