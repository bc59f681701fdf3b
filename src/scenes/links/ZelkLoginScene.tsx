import { ActivityIndicator, Image, ScrollView, StyleSheet, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { lobbyLogin } from '../../actions/links/lobbyLogin'
import { FormattedText } from '../../components/themed/FormattedText'
import { PrimaryButton } from '../../components/themed/PrimaryButton'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SecondaryButton } from '../../components/themed/SecondaryButton'
import { useRested } from '../../components/themed/useRested'
import { deviceHeight, scale } from '../../helpers/scaling'
import { cutToLine } from '../../helpers/text'
import { strings } from '../../locales/strings'
import type { ZELK_LOGIN } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import { THEME } from '../../theme/legacyStyles'

/** A link can bring it at any time, beneath a finger that was meant for something else. */
function AcceptButton() {
  const dispatch = useDispatch()
  const isRested = useRested()
  return (
    <PrimaryButton disabled={!isRested} style={styles.button} onPress={() => dispatch(lobbyLogin())}>
      <PrimaryButton.Text>{strings.accept_button_text}</PrimaryButton.Text>
    </PrimaryButton>
  )
}

/** Shows who asks for a login from another device, and lets them in or not. */
export function ZelkLoginScene({ navigation }: SceneProps<typeof ZELK_LOGIN>) {
  const { error, isProcessing, lobby } = useSelector((state) => state.core.zelkLogin)

  if (lobby == null && error == null) {
    return (
      <SceneWrapper background="body">
        <View style={styles.fetching}>
          <FormattedText style={styles.text}>{strings.zelk_login_fetching}</FormattedText>
          <ActivityIndicator color={THEME.COLORS.GRAY_2} size="large" />
        </View>
      </SceneWrapper>
    )
  }

  const { appId, displayImageUrl, displayName = '' } = lobby?.loginRequest ?? {}
  const name = cutToLine(displayName)
  const message = appId === '' ? sprintf(strings.zelk_description_warning, name) : (error ?? strings.zelk_description)
  return (
    <SceneWrapper background="body">
      <View style={styles.header}>
        {displayImageUrl == null ? null : <Image aria-hidden resizeMode="contain" source={{ uri: displayImageUrl }} style={styles.image} />}
        {lobby == null ? null : (
          <FormattedText isBold fontSize={18} style={styles.text}>
            {name}
          </FormattedText>
        )}
      </View>
      <View style={styles.body}>
        <ScrollView contentContainerStyle={styles.message}>
          <FormattedText fontSize={16} style={styles.text}>
            {message}
          </FormattedText>
        </ScrollView>
      </View>
      <View style={styles.buttons}>
        {isProcessing ? (
          <ActivityIndicator color={THEME.COLORS.GRAY_2} size="large" style={styles.button} />
        ) : (
          <>
            <SecondaryButton style={styles.button} onPress={() => navigation.goBack()}>
              <SecondaryButton.Text>{strings.string_cancel_cap}</SecondaryButton.Text>
            </SecondaryButton>
            {error == null && <AcceptButton />}
          </>
        )}
      </View>
    </SceneWrapper>
  )
}

const styles = StyleSheet.create({
  fetching: { flex: 1, gap: scale(20), justifyContent: 'center', padding: scale(20) },
  text: { color: THEME.COLORS.GRAY_1, textAlign: 'center' },
  header: { alignItems: 'center', flex: 3, gap: scale(12), justifyContent: 'center', paddingHorizontal: scale(20) },
  image: { height: 80, width: 80 },
  body: { flex: 4 },
  message: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: scale(20) },
  // on small phones the warning needs the space above them
  buttons: { alignItems: 'flex-end', flex: deviceHeight < 600 ? 1.5 : 3, flexDirection: 'row', gap: scale(12), padding: scale(20) },
  button: { flex: 1 },
})
