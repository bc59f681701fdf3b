import { useEffect, useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { changePassword, complete } from '../../actions/account/changeSecrets'
import { loadEstimate, validateConfirmPassword, validatePassword } from '../../actions/signUp/signUpFields'
import { FormField } from '../../components/legacy/FormField'
import { GradientSafeAreaView } from '../../components/legacy/GradientSafeAreaView'
import { Header } from '../../components/legacy/Header'
import { PasswordStatus } from '../../components/legacy/PasswordStatus'
import { PrimaryButton } from '../../components/legacy/PrimaryButton'
import { showError } from '../../components/themed/showError'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { MaterialInputOnWhite } from '../../theme/legacyStyles'
import { FormScroll } from '../FormScroll'
import { useNoBack } from '../useBack'
import { useFieldFocus } from '../useFieldFocus'

export function PublicChangePasswordScene({ showHeader }: { showHeader: boolean }) {
  const dispatch = useDispatch()
  return <PasswordForm showHeader={showHeader} onBack={() => dispatch(complete())} />
}

/** The first step for whoever had lost their password. */
export function ResecurePasswordScene({ showHeader }: { showHeader: boolean }) {
  const dispatch = useDispatch()
  useNoBack()
  return <PasswordForm showHeader={showHeader} onSkip={() => dispatch({ type: 'RESECURE_PIN' })} />
}

const fieldProps = { autoCapitalize: 'none', autoComplete: 'new-password', autoCorrect: false, secureTextEntry: true, submitBehavior: 'submit' } as const

function PasswordForm({ showHeader, onBack, onSkip }: { showHeader: boolean; onBack?: () => void; onSkip?: () => void }) {
  const dispatch = useDispatch()
  const create = useSelector((state) => state.create)
  const [isChanging, setChanging] = useState(false)
  const { setFocused, watchFocus } = useFieldFocus<'password' | 'confirmation'>('password')
  // the first key should not have to wait for the word lists
  useEffect(() => void loadEstimate(), [])

  const password = create.password ?? ''
  const confirmPassword = create.confirmPassword ?? ''
  const error = create.createPasswordErrorMessage ?? ''
  const confirmError = create.confirmPasswordErrorMessage ?? ''

  async function handleSubmit(): Promise<void> {
    if (isChanging || create.passwordStatus == null || error !== '' || confirmError !== '') return
    // the password may have changed since the two were last compared
    if (password !== confirmPassword) return dispatch(validateConfirmPassword(confirmPassword))
    Keyboard.dismiss()
    setChanging(true)
    try {
      await dispatch(changePassword())
    } catch (reason) {
      setChanging(false)
      showError(reason)
    }
  }
  return (
    <GradientSafeAreaView hasHeader={showHeader}>
      {showHeader ? <Header title={strings.change_password} onBack={onBack} onSkip={isChanging ? undefined : onSkip} /> : null}
      <FormScroll>
        <PasswordStatus />
        <View style={styles.form}>
          <FormField
            {...fieldProps}
            {...watchFocus('password')}
            error={error}
            label={strings.new_password}
            returnKeyType="next"
            style={fieldStyle}
            value={password}
            onChangeText={(text) => void dispatch(validatePassword(text))}
            onSubmitEditing={() => setFocused('confirmation')}
          />
          <FormField
            {...fieldProps}
            {...watchFocus('confirmation')}
            error={confirmError}
            label={strings.re_enter_new_password}
            returnKeyType="go"
            style={fieldStyle}
            value={confirmPassword}
            onChangeText={(text) => dispatch(validateConfirmPassword(text))}
            onSubmitEditing={handleSubmit}
          />
          <PrimaryButton isThinking={isChanging} label={strings.done} onPress={handleSubmit} />
        </View>
      </FormScroll>
    </GradientSafeAreaView>
  )
}

// errors may take two lines
const fieldStyle = { ...MaterialInputOnWhite, container: { minHeight: scale(64), width: '70%' } as const }

const styles = StyleSheet.create({ form: { alignItems: 'center', gap: scale(10), padding: scale(20) } })
