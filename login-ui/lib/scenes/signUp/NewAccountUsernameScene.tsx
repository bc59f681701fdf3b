/*
 * Takes the username of a new account. Each change goes through validateUsername, and the field
 * shows what the store then holds, so the scene keeps no copy. The button and the return key both
 * hand the name to checkUsernameForAvailabilty; the scene itself dispatches no move to the next
 * one, so that is left to the action.
 */
import { sprintf } from 'sprintf-js'

import { FadingButton } from './FadingButton'
import { checkUsernameForAvailabilty, validateUsername } from '../../actions/signUp/signUpFields'
import { FormError } from '../../components/themed/FormError'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { ZelkText } from '../../components/themed/ZelkText'
import { ZelkTextFieldOutlined } from '../../components/themed/ZelkTextFieldOutlined'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import type { Branding } from '../../types'
import { FormScroll } from '../FormScroll'
import { useBack } from '../useBack'

export function NewAccountUsernameScene({ branding }: { branding: Branding }) {
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  const username = useSelector((state) => state.create.username ?? '')
  const error = useSelector((state) => state.create.usernameErrorMessage ?? '')
  // An untouched field has no error message yet, so the name itself has to be tested as well. No
  // name is not ready, "user1" without a message is, and "user1" with one is not.
  const isReady = username !== '' && error === ''

  // The return key calls this whether or not the button can be seen, so readiness is checked here
  // too. A name that isn't ready starts no check.
  const handleNext = () => (isReady ? dispatch(checkUsernameForAvailabilty(username)) : undefined)
  return (
    <ThemedScene title={strings.choose_title_username} onBack={useBack('NEW_ACCOUNT_WELCOME')}>
      <FormScroll>
        <ZelkText numberOfLines={2} style={styles.description}>
          {sprintf(strings.username_desc, branding.appName || strings.app_name_default)}
        </ZelkText>
        <ZelkTextFieldOutlined
          autoCapitalize="none"
          autoComplete="username-new"
          autoCorrect={false}
          autoFocus
          isClearable
          label={strings.username}
          returnKeyType="go"
          showSearchIcon={false}
          submitBehavior="submit"
          value={username}
          onChangeText={(text) => dispatch(validateUsername(text))}
          onSubmitEditing={handleNext}
        />
        <FormError invisible={error === ''}>{error}</FormError>
        <FadingButton keepsPlace label={strings.next_label} visible={isReady} onPress={handleNext} />
      </FormScroll>
    </ThemedScene>
  )
}

const getStyles = cacheStyles(({ rem }) => ({ description: { margin: rem(0.5) } }))
