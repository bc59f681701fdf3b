import { useEffect, useEffectEvent, useState } from 'react'
import { Keyboard, StyleSheet, View, useWindowDimensions } from 'react-native'

import { BackgroundImage } from './BackgroundImage'
import { BiometricButton } from './BiometricButton'
import { FourDigit } from './FourDigit'
import { HeaderParentButtons } from './HeaderParentButtons'
import { LinkButton } from './LinkButton'
import { LogoImageHeader } from './LogoImageHeader'
import { PinKeypad } from './PinKeypad'
import { TapArea } from './TapArea'
import { UserList } from './UserList'
import { PressShield } from '../../../../ui-kit/PressShield'
import { pressPinKey } from '../../actions/login/loginWithPin'
import { loginWithTouch } from '../../actions/login/loginWithTouch'
import { offerUserRemoval } from '../../actions/login/offerUserRemoval'
import { showError } from '../../components/themed/showError'
import { scale, scaleH } from '../../helpers/scaling'
import { usesPinScene } from '../../helpers/usesPinScene'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import type { Branding } from '../../types'

/** Logs a saved user in with the PIN or the device's biometrics. */
export function PinLoginScene({ branding }: { branding: Branding }) {
  const dispatch = useDispatch()
  const { errorMessage, isLoggingIn, loginSuccess, pin, username, wait } = useSelector((state) => state.login)
  const userList = useSelector((state) => state.previousUsers.userList)
  const touch = useSelector((state) => state.touch)
  const [isListOpen, setListOpen] = useState(false)
  const { height, width } = useWindowDimensions()
  const user = userList.find((previousUser) => previousUser.username === username)
  const belongsHere = usesPinScene(user, touch)

  const exitPin = () => dispatch({ type: 'START_PASSWORD_LOGIN' })
  const startTouch = (name: string) => void dispatch(loginWithTouch(name)).catch(showError)

  const handleMount = useEffectEvent(() => {
    // a face is looked for only when the user asks
    if (username !== '' && touch !== 'FaceID') startTouch(username)
  })
  useEffect(() => handleMount(), [])

  const handleStranger = useEffectEvent(exitPin)
  useEffect(() => {
    if (!belongsHere) handleStranger()
  }, [belongsHere])

  function handleSelectUser(name: string): void {
    startTouch(name)
    dispatch({ type: 'AUTH_UPDATE_USERNAME', data: name })
    setListOpen(false)
  }
  function handleDelete(name: string): void {
    setListOpen(false)
    Keyboard.dismiss()
    void dispatch(offerUserRemoval(name))
  }

  if (loginSuccess) return <BackgroundImage branding={branding} />
  // a turned phone has no room for the keypad below the name
  const isFlat = width > height && height < scale(480)
  const isBusy = isLoggingIn || wait > 0 || pin.length === 4
  const error = [errorMessage ?? '', ...(wait > 0 ? [strings.account_locked_for.replace('%1$s', String(wait))] : [])].join(': ')
  return (
    <BackgroundImage branding={branding}>
      <HeaderParentButtons branding={{ ...branding, parentButton: { text: strings.exit_pin, callback: exitPin } }} />
      <View style={[styles.content, isFlat && styles.flatContent]}>
        <TapArea style={styles.area} onPress={() => setListOpen(false)}>
          <LogoImageHeader branding={branding} />
          {isListOpen ? (
            <>
              <UserList
                isDark
                style={styles.list}
                usernames={userList.filter((item) => usesPinScene(item, touch)).map((item) => item.username)}
                onClick={handleSelectUser}
                onDelete={handleDelete}
              />
              <PressShield />
            </>
          ) : (
            <View style={styles.body}>
              <LinkButton fontSize={24} label={username} numberOfLines={2} onPress={() => setListOpen(true)} />
              {user?.pinEnabled ? <FourDigit error={error} pin={pin} spinner={isBusy} wait={wait} /> : <View style={styles.gap} />}
              {user?.touchEnabled ? <BiometricButton disabled={isBusy} touch={touch} onPress={() => startTouch(username)} /> : null}
              <PressShield />
            </View>
          )}
        </TapArea>
        {user?.pinEnabled ? (
          <View style={isFlat && styles.flatKeypad}>
            <PinKeypad disabled={isBusy} onPress={(key) => dispatch(pressPinKey(key))} />
          </View>
        ) : null}
      </View>
    </BackgroundImage>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  flatContent: { flexDirection: 'row' },
  flatKeypad: { flex: 1, justifyContent: 'center' },
  area: { alignItems: 'center', flex: 1, paddingTop: scale(40) },
  body: { alignItems: 'center', height: scale(240), width: '100%' },
  list: { flexGrow: 0, height: scale(250), width: scaleH(160) },
  gap: { height: scale(35) },
})
