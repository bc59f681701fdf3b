import { StyleSheet, Text, View } from 'react-native'

import { BackgroundImage } from './BackgroundImage'
import { HeaderParentButtons } from './HeaderParentButtons'
import { LinkButton } from './LinkButton'
import { LogoImageHeader } from './LogoImageHeader'
import { MainButton } from '../../components/themed/MainButton'
import { logEvent } from '../../helpers/logEvent'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { useDispatch } from '../../state/hooks'
import { COLORS, FONTS } from '../../theme/legacyConstants'
import type { Branding } from '../../types'

/** Where a device without saved users begins. */
export function LandingScene({ branding }: { branding: Branding }) {
  const dispatch = useDispatch()

  function handleCreate(): void {
    logEvent('Signup_Create_Account')
    dispatch({ type: 'NEW_ACCOUNT_WELCOME' })
  }
  return (
    <BackgroundImage branding={branding}>
      <HeaderParentButtons branding={branding} />
      <View style={styles.feature}>
        <LogoImageHeader branding={branding} />
        <View style={styles.taglineBox}>
          <Text style={styles.tagline}>{branding.landingSceneText || strings.landing_tagline}</Text>
        </View>
        <View style={styles.create}>
          <MainButton label={strings.landing_create_account_button} type="secondary" onPress={handleCreate} />
        </View>
        <View style={styles.signIn}>
          <LinkButton label={strings.landing_already_have_account} onPress={() => dispatch({ type: 'START_PASSWORD_LOGIN' })} />
        </View>
      </View>
    </BackgroundImage>
  )
}

const styles = StyleSheet.create({
  feature: { alignItems: 'center', height: scale(286), marginTop: scale(71), width: '100%' },
  taglineBox: { height: scale(166), width: '100%' },
  tagline: {
    color: COLORS.WHITE,
    fontFamily: FONTS.fontFamilyRegular,
    fontSize: scale(14),
    lineHeight: scale(18),
    marginHorizontal: '10%',
    textAlign: 'center',
    width: '80%',
  },
  create: { width: '70%' },
  signIn: { marginTop: scale(28) },
})
