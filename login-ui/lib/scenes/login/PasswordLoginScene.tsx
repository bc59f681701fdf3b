import AntDesign from '@expo/vector-icons/AntDesign'
import Feather from '@expo/vector-icons/Feather'
import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { BackgroundImage } from './BackgroundImage'
import { HeaderParentButtons } from './HeaderParentButtons'
import { LinkButton } from './LinkButton'
import { LogoImageHeader } from './LogoImageHeader'
import { useRefusal } from './useRefusal'
import { UserList } from './UserList'
import { Touchable } from '../../../../ui-kit/Touchable'
import { usePendingPress } from '../../../../ui-kit/usePendingPress'
import { login } from '../../actions/login/login'
import { offerUserRemoval } from '../../actions/login/offerUserRemoval'
import { showQrCodeModal } from '../../actions/otp/showQrCodeModal'
import { askForRecoveryToken } from '../../actions/recovery/launchPasswordRecovery'
import { FormField } from '../../components/legacy/FormField'
import { MainButton } from '../../components/themed/MainButton'
import { showError } from '../../components/themed/showError'
import { scale } from '../../helpers/scaling'
import { usesPinScene } from '../../helpers/usesPinScene'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { COLORS } from '../../theme/legacyConstants'
import { MaterialInputOnWhite } from '../../theme/legacyStyles'
import type { Branding } from '../../types'
import { FormScroll } from '../FormScroll'
import { useBack } from '../useBack'
import { useFieldFocus } from '../useFieldFocus'

/** Logs in with username and password, and leads saved users to their PIN. */
export function PasswordLoginScene({ branding }: { branding: Branding }) {
  const dispatch = useDispatch()
  const { isLoggingIn, loginSuccess, username } = useSelector((state) => state.login)
  const { userList, usernameOnlyList } = useSelector((state) => state.previousUsers)
  const touch = useSelector((state) => state.touch)
  const before = useSelector((state) => state.scene.beforePassword)
  const [usernameBefore] = useState(username)
  const refusal = useRefusal(username)
  const { setFocused, watchFocus } = useFieldFocus<'username' | 'password'>('username')
  const [password, setPassword] = useState('')
  const [isListOpen, setListOpen] = useState(false)
  const [, showQrCode] = usePendingPress(() => dispatch(showQrCodeModal()), showError)

  const findUser = (name: string) => userList.find((user) => user.username === name)

  function handleChangeUsername(text: string): void {
    refusal.clear()
    dispatch({ type: 'AUTH_UPDATE_USERNAME', data: text })
  }
  function handlePasswordChange(text: string): void {
    refusal.clear()
    setPassword(text)
  }
  function handleToggleUsernameList(): void {
    Keyboard.dismiss()
    setListOpen(!isListOpen)
  }

  function handleSelectUser(name: string): void {
    handleChangeUsername(name)
    setListOpen(false)
    if (usesPinScene(findUser(name), touch)) dispatch({ type: 'START_PIN_LOGIN' })
    else setFocused('password')
  }

  async function handleSubmit(): Promise<void> {
    Keyboard.dismiss()
    refusal.clear()
    try {
      await dispatch(login({ type: 'password', username, password }))
    } catch (error) {
      console.log(String(error))
      refusal.refuse(error)
    }
  }

  function returnToPin(): void {
    dispatch({ type: 'AUTH_UPDATE_USERNAME', data: usernameBefore })
    dispatch({ type: 'START_PIN_LOGIN' })
  }
  const canReturnToPin = before === 'PinScene' && usesPinScene(findUser(usernameBefore), touch)
  useBack(canReturnToPin ? returnToPin : before === 'LandingScene' || userList.length === 0 ? 'START_LANDING' : undefined)

  if (loginSuccess) return <BackgroundImage branding={branding} />
  return (
    <BackgroundImage branding={branding}>
      <SafeAreaView edges={['bottom']} style={styles.fill}>
        <FormScroll>
          <HeaderParentButtons branding={branding} />
          <View style={styles.form}>
            <LogoImageHeader branding={branding} />
            <View style={styles.usernameRow}>
              <FormField
                {...watchFocus('username')}
                autoCapitalize="none"
                autoComplete="username"
                autoCorrect={false}
                label={strings.username}
                returnKeyType="next"
                style={fieldStyle}
                submitBehavior="submit"
                testID="usernameFormField"
                value={username}
                onChangeText={handleChangeUsername}
                onSubmitEditing={() => setFocused('password')}
              />
              <Touchable aria-expanded={isListOpen} aria-label={strings.username} style={styles.toggle} onPress={handleToggleUsernameList}>
                <Feather aria-hidden color={COLORS.WHITE} name={isListOpen ? 'chevron-up' : 'chevron-down'} size={scale(20)} />
              </Touchable>
            </View>
            {isListOpen ? (
              <UserList style={styles.list} usernames={usernameOnlyList} onClick={handleSelectUser} onDelete={(name) => dispatch(offerUserRemoval(name))} />
            ) : null}
            <View style={styles.gap} />
            <FormField
              {...watchFocus('password')}
              autoCapitalize="none"
              autoComplete="current-password"
              autoCorrect={false}
              error={refusal.errorMessage}
              errorLive={refusal.live}
              label={strings.password}
              returnKeyType="go"
              secureTextEntry
              style={fieldStyle}
              testID="passwordFormField"
              value={password}
              onChangeText={handlePasswordChange}
              onSubmitEditing={handleSubmit}
            />
            <LinkButton label={strings.forgot_password} onPress={() => dispatch(askForRecoveryToken())} />
            <View style={styles.login}>
              <MainButton busy={isLoggingIn} label={strings.login_button} testID="loginButton" type="secondary" onPress={handleSubmit} />
            </View>
            <LinkButton label={strings.create_an_account} testID="createAccountButton" onPress={() => dispatch({ type: 'NEW_ACCOUNT_WELCOME' })} />
            <Touchable aria-label={strings.qr_modal_title} style={styles.qr} onPress={showQrCode}>
              <AntDesign aria-hidden color={COLORS.WHITE} name="qrcode" size={scale(28)} />
            </Touchable>
          </View>
        </FormScroll>
      </SafeAreaView>
    </BackgroundImage>
  )
}

const fieldStyle = {
  ...MaterialInputOnWhite,
  container: { minHeight: scale(64), width: '70%' } as const,
  baseColor: COLORS.WHITE,
  tintColor: COLORS.ACCENT_MINT,
  textColor: COLORS.WHITE,
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  form: { alignItems: 'center', paddingTop: scale(55) },
  usernameRow: { alignItems: 'center', width: '100%' },
  toggle: { alignItems: 'center', height: '100%', justifyContent: 'center', position: 'absolute', right: 0, width: '15%' },
  list: { backgroundColor: COLORS.WHITE, flexGrow: 0, maxHeight: scale(200), width: '70%' },
  gap: { height: scale(10) },
  qr: { padding: scale(10) },
  login: { marginVertical: scale(10), width: '70%' },
})
