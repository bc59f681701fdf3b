/*
 * Shows the account's details and offers the last step only after they have been opened.
 * AccountInfo reports that through onOpen, which sets hasLooked; the flag then shows the button
 * and scrolls the view to its end, where the button stands. Pressing it logs the event and
 * dispatches confirmAndFinish.
 */
import { useState } from 'react'
import { ScrollView } from 'react-native'

import { AccountInfo } from './AccountInfo'
import { FadingButton } from './FadingButton'
import { useScrollToEnd } from './useScrollToEnd'
import { confirmAndFinish } from '../../actions/signUp/createUser'
import { FormError } from '../../components/themed/FormError'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { ZelkText } from '../../components/themed/ZelkText'
import { logEvent } from '../../helpers/logEvent'
import { strings } from '../../locales/strings'
import { useDispatch } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { useNoBack } from '../useBack'

/** The new account goes to the host once its owner has looked at what to write down. */
export function NewAccountReviewScene() {
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  // Nothing sets this back to false, so the button stays once the details were opened. It is local
  // state: a scene that is mounted anew asks for another look.
  const [hasLooked, setLooked] = useState(false)
  const scrollView = useScrollToEnd(hasLooked)
  // Goes with the missing onBack below: the scenes before this one name a scene to return to, this
  // one doesn't.
  useNoBack()

  function handleCreate(): void {
    logEvent('Signup_Review_Done')
    dispatch(confirmAndFinish())
  }
  return (
    <ThemedScene title={strings.review}>
      <ScrollView ref={scrollView}>
        <ZelkText numberOfLines={2} style={styles.description}>
          {strings.almost_done}
        </ZelkText>
        <FormError isWarning numberOfLines={2} title={strings.write_and_store}>
          {strings.warning_message}
        </FormError>
        <AccountInfo marginRem={[1.5, 2.5]} onOpen={() => setLooked(true)} />
        <FadingButton label={strings.create} visible={hasLooked} onPress={handleCreate} />
      </ScrollView>
    </ThemedScene>
  )
}

const getStyles = cacheStyles(({ rem }) => ({ description: { margin: rem(0.5) } }))
