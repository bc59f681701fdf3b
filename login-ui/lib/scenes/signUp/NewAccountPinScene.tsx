/*
 * Asks for the PIN of the new account and opens the terms once it is complete. DigitInput and the
 * readiness check read the same PIN from the store, so the scene needs no state of its own.
 */
import { View } from 'react-native'

import { DigitInput, MAX_PIN_LENGTH } from './DigitInput'
import { FadingButton } from './FadingButton'
import { FormScroll } from '../FormScroll'
import { useScrollToEnd } from './useScrollToEnd'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { ZelkText } from '../../components/themed/ZelkText'
import { logEvent } from '../../helpers/logEvent'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { useBack } from '../useBack'

export function NewAccountPinScene() {
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  // The selector yields a boolean, so it causes a new render when readiness flips and not at each
  // digit. Three digits are not ready, four are, unless there is a pinErrorMessage. DigitInput
  // falls back to the same constant; giving it another maxPinLength here would need a change to
  // this check too.
  const isReady = useSelector(({ create }) => create.pin.length === MAX_PIN_LENGTH && !create.pinErrorMessage)
  const scrollView = useScrollToEnd(isReady)

  function handleNext(): void {
    // A call that comes too early leaves the scene as it is and is only logged.
    if (isReady) dispatch({ type: 'NEW_ACCOUNT_TOS' })
    else logEvent('Signup_PIN_Invalid')
  }
  return (
    <ThemedScene title={strings.choose_title_pin} onBack={useBack('NEW_ACCOUNT_PASSWORD')}>
      <FormScroll ref={scrollView}>
        <ZelkText numberOfLines={2} style={styles.description}>
          {strings.pin_desc}
        </ZelkText>
        <DigitInput marginRem={[1.5, 0.5, 0.5]} />
        <View style={styles.actions}>
          <FadingButton label={strings.next_label} visible={isReady} onPress={handleNext} />
        </View>
      </FormScroll>
    </ThemedScene>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  description: { margin: rem(0.5) },
  actions: { marginTop: rem(5) },
}))
