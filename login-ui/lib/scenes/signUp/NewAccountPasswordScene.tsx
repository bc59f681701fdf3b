/*
 * Takes the password of a new account twice and lets its owner go on once it meets the rules and
 * both entries agree. Each change is dispatched to a validator, and the scene reads texts,
 * messages and status back from the store. Return in the first field moves the focus to the
 * second; return there, like the button, runs handleNext, which either opens the PIN scene or
 * makes the mismatch visible.
 */
import { useEffect, useRef } from 'react'

import { FadingButton } from './FadingButton'
import { FormScroll } from '../FormScroll'
import { PasswordStatus } from './PasswordStatus'
import { loadEstimate, validateConfirmPassword, validatePassword } from '../../actions/signUp/signUpFields'
import { FormError } from '../../components/themed/FormError'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { ZelkText } from '../../components/themed/ZelkText'
import { ZelkTextFieldOutlined } from '../../components/themed/ZelkTextFieldOutlined'
import type { ZelkTextFieldOutlinedRef } from '../../components/themed/ZelkTextFieldOutlined'
import { logEvent } from '../../helpers/logEvent'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { useBack } from '../useBack'

/**
 * Both fields share these. With submitBehavior 'submit' the return key doesn't take the focus
 * away, so the first field can pass it on itself and a refused confirmation can be corrected at
 * once. The const assertion keeps literals such as 'none' from widening to string, which the props
 * would not accept.
 */
const fieldProps = {
  autoCapitalize: 'none',
  autoComplete: 'new-password',
  autoCorrect: false,
  isClearable: true,
  secureTextEntry: true,
  showSearchIcon: false,
  submitBehavior: 'submit',
} as const

export function NewAccountPasswordScene() {
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  const create = useSelector((state) => state.create)
  const status = useSelector((state) => state.passwordStatus)
  const confirmField = useRef<ZelkTextFieldOutlinedRef>(null)
  // the first key should not have to wait for the word lists
  useEffect(() => void loadEstimate(), [])

  const password = create.password ?? ''
  const confirmPassword = create.confirmPassword ?? ''
  const error = create.confirmPasswordErrorMessage || create.createPasswordErrorMessage || ''
  // The two texts are compared here and not only by the validator, because the message can be out
  // of date: with "Password12" in both fields, a change to the first makes them differ while error
  // may still be empty. A missing status counts as not ready, so two empty fields don't pass.
  const isReady = status?.passed === true && password === confirmPassword && error === ''

  function handleNext(): void {
    // The confirm field can be submitted before anything was typed. There is nothing to judge
    // then, so no event is logged and no message appears.
    if (status == null) return
    if (isReady) {
      logEvent('Signup_Password_Valid')
      dispatch({ type: 'NEW_ACCOUNT_PIN' })
      return
    }
    // the password may have changed since the two were last compared
    if (error === '') dispatch(validateConfirmPassword(confirmPassword))
    logEvent('Signup_Password_Invalid')
  }
  // useBack is called inside the JSX, and hooks have to run in the same order on every render, so
  // no early return may be put above this.
  return (
    <ThemedScene title={strings.choose_title_password} onBack={useBack('NEW_ACCOUNT_USERNAME')}>
      <FormScroll>
        {status == null ? (
          <ZelkText numberOfLines={4} style={styles.description}>
            {strings.password_desc}
          </ZelkText>
        ) : (
          <PasswordStatus />
        )}
        <ZelkTextFieldOutlined
          {...fieldProps}
          autoFocus
          label={strings.password}
          returnKeyType="next"
          value={password}
          onChangeText={(text) => void dispatch(validatePassword(text))}
          onSubmitEditing={() => confirmField.current?.focus()}
        />
        <ZelkTextFieldOutlined
          {...fieldProps}
          ref={confirmField}
          label={strings.confirm_password}
          returnKeyType="go"
          value={confirmPassword}
          onChangeText={(text) => dispatch(validateConfirmPassword(text))}
          onSubmitEditing={handleNext}
        />
        <FormError invisible={error === ''}>{error}</FormError>
        <FadingButton keepsPlace label={strings.next_label} visible={isReady} onPress={handleNext} />
      </FormScroll>
    </ThemedScene>
  )
}

const getStyles = cacheStyles(({ rem }) => ({ description: { margin: rem(0.5) } }))
