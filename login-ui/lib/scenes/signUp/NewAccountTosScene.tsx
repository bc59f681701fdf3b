/*
 * Asks for agreement to the statements and then starts the creation of the account. When every box
 * is ticked, the button appears and the view scrolls down to it; handleConfirm then sends the
 * username, password and PIN that the store has gathered. If a creation fails, its message waits
 * in the store until this scene shows it in a system alert.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { ScrollView, Text } from 'react-native'
import { sprintf } from 'sprintf-js'

import { FadingButton } from './FadingButton'
import { useScrollToEnd } from './useScrollToEnd'
import { links } from '../../../../platform/links'
import { showSystemAlert } from '../../../../platform/systemAlert'
import { termsUrl } from '../../../../ui-kit/termsUrl'
import { Touchable } from '../../../../ui-kit/Touchable'
import { createUser } from '../../actions/signUp/createUser'
import { Checkbox } from '../../components/themed/Checkbox'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { ZelkText } from '../../components/themed/ZelkText'
import { logEvent } from '../../helpers/logEvent'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import type { Branding } from '../../types'
import { useBack } from '../useBack'

/**
 * Built once, when the module loads, with the strings as they are then. The raw texts also serve
 * as React keys, so no two may be equal; the app's name is filled in at render.
 */
const statements = [strings.terms_one, strings.terms_two, strings.terms_three, strings.terms_four]

/** Who goes on has agreed to every statement. */
export function NewAccountTosScene({ branding }: { branding: Branding }) {
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  const { createErrorMessage, password, pin, username } = useSelector((state) => state.create)
  // Holds one boolean for each statement, in the same order. A change copies the array through
  // with() instead of altering it: ticking the second box turns [false, false, false, false] into
  // [false, true, false, false], and isReady waits for the other three. The state goes when the
  // scene unmounts, so whoever comes back has to agree again.
  const [agreed, setAgreed] = useState(() => statements.map(() => false))
  const isReady = agreed.every(Boolean)
  const scrollView = useScrollToEnd(isReady)

  // As an effect event this stays out of the dependencies below, and the effect runs for a new
  // message only. The message is cleared before the alert opens, so that mounting the scene again
  // doesn't repeat it. Clearing changes the dependency and runs the effect once more, which the
  // check for an empty message ends.
  const showLastFailure = useEffectEvent((message: string) => {
    dispatch({ type: 'CLEAR_CREATE_ERROR_MESSAGE' })
    void showSystemAlert(strings.create_account_error_title, `${strings.create_account_error_message}\n${message}`)
  })
  useEffect(() => {
    if (createErrorMessage) showLastFailure(createErrorMessage)
  }, [createErrorMessage])

  function handleConfirm(): void {
    if (!isReady) return
    logEvent('Signup_Terms_Agree_and_Create_User')
    // The store may lack a username or a password, in which case an empty string is sent; the PIN
    // is passed as it is.
    void dispatch(createUser({ username: username ?? '', password: password ?? '', pin }))
  }
  return (
    <ThemedScene title={strings.account_confirmation} onBack={useBack('NEW_ACCOUNT_PIN')}>
      <ScrollView ref={scrollView}>
        <ZelkText style={styles.subtitle}>{`${strings.review}: ${strings.read_understod_2}`}</ZelkText>
        {statements.map((text, row) => (
          <Checkbox
            key={text}
            marginRem={[0, 0.5, 1.33]}
            textStyle={styles.statement}
            value={agreed[row]}
            onChange={(value) => setAgreed(agreed.with(row, value))}
          >
            {sprintf(text, branding.appName ?? strings.app_name_default)}
          </Checkbox>
        ))}
        <Touchable role="link" onPress={() => links.open(termsUrl).catch((error: unknown) => console.log(String(error)))}>
          <ZelkText numberOfLines={2} style={styles.agreement}>
            {strings.read_understod_1}
            <Text style={styles.link}>{strings.read_understod_2}</Text>
          </ZelkText>
        </Touchable>
        <FadingButton label={strings.confirm} visible={isReady} onPress={handleConfirm} />
      </ScrollView>
    </ThemedScene>
  )
}

const getStyles = cacheStyles(({ fontFaceBold, linkText, rem }) => ({
  subtitle: { fontFamily: fontFaceBold, margin: rem(0.5), marginBottom: rem(1) },
  statement: { fontSize: rem(0.875) },
  agreement: { fontSize: rem(0.875), margin: rem(0.5), textAlign: 'center' },
  link: { color: linkText },
}))
