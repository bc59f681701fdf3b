/*
 * Opens the sign-up with a logo, a greeting and two advantages with a line between them. It reads
 * nothing from the store but the theme's styles aside takes its texts from the strings, with the
 * app's name put in where they ask for it. Advantage gives both sections the same layout, and the
 * button leads to the username.
 */
import type { ReactNode } from 'react'
import { Image, ScrollView, View } from 'react-native'
import type { ImageSourcePropType } from 'react-native'
import { sprintf } from 'sprintf-js'

import { LOGO_BIG, WELCOME_LOCK, WELCOME_SHIELD_KEY } from '../../assets/images'
import { DividerLine } from '../../components/themed/DividerLine'
import { MainButton } from '../../components/themed/MainButton'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { ZelkText } from '../../components/themed/ZelkText'
import { logEvent } from '../../helpers/logEvent'
import { strings } from '../../locales/strings'
import { useDispatch } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import type { Branding } from '../../types'
import { useBack } from '../useBack'

/** Says what signing up involves. */
export function NewAccountWelcomeScene({ branding }: { branding: Branding }) {
  const dispatch = useDispatch()
  const styles = getStyles(useTheme())
  // With || an empty name falls back to the default just as a missing one does. A branding of
  // "Purse" is kept and ends up in the greeting, in the first title and in the second description.
  const appName = branding.appName || strings.app_name_default

  function handleNext(): void {
    // Logged before the dispatch, while this scene is still the current one.
    logEvent('Signup_Welcome_Next')
    dispatch({ type: 'NEW_ACCOUNT_USERNAME' })
  }
  return (
    <ThemedScene title={strings.get_started} onBack={useBack('START_LANDING')}>
      <ScrollView contentContainerStyle={styles.content}>
        <Image resizeMode="contain" source={LOGO_BIG} style={styles.logo} />
        <ZelkText role="heading" style={styles.welcome}>
          {sprintf(strings.welcome, appName)}
        </ZelkText>
        <Advantage image={WELCOME_LOCK} title={sprintf(strings.welcome_advantage_one_title, appName)}>
          <ZelkText numberOfLines={2} style={styles.description}>
            {strings.welcome_advantage_one_description_line1}
          </ZelkText>
          <ZelkText numberOfLines={2} style={styles.description}>
            {strings.welcome_advantage_one_description_line2}
          </ZelkText>
        </Advantage>
        <DividerLine marginRem={[1, 1.5, 1, 0.5]} />
        <Advantage image={WELCOME_SHIELD_KEY} title={strings.welcome_advantage_two_title}>
          <ZelkText numberOfLines={5} style={styles.description}>
            {sprintf(strings.welcome_advantage_two_description, appName)}
          </ZelkText>
        </Advantage>
        <MainButton alignSelf="center" label={strings.get_started} marginRem={[2, 0.5, 0.5]} type="secondary" onPress={handleNext} />
      </ScrollView>
    </ThemedScene>
  )
}

/**
 * Sets a picture beside a title and the paragraphs below it. Only the title gets its style here;
 * the children bring their own, which lets one advantage pass two paragraphs and the other a
 * single longer one.
 */
function Advantage({ children, image, title }: { children: ReactNode; image: ImageSourcePropType; title: string }) {
  const styles = getStyles(useTheme())
  return (
    <View style={styles.advantage}>
      <Image source={image} style={styles.picture} />
      <View style={styles.texts}>
        <ZelkText numberOfLines={2} style={styles.title}>
          {title}
        </ZelkText>
        {children}
      </View>
    </View>
  )
}

/**
 * The scene and Advantage share these styles, so a renamed key concerns both. With flexGrow the
 * content fills a screen taller than itself, which gives justifyContent room to centre it, while
 * longer content can still scroll. In an advantage the texts start 4.5 rem from the row's edge
 * (0.5 padding, 3 picture, 1 margin), and flex: 1 makes them wrap within the width that is left.
 */
const getStyles = cacheStyles(({ fontFaceBold, rem, secondaryText }) => ({
  content: { flexGrow: 1, justifyContent: 'center' },
  logo: { alignSelf: 'center', height: rem(3), marginBottom: rem(1), width: rem(9) },
  welcome: { fontFamily: fontFaceBold, fontSize: rem(1.5), marginBottom: rem(1.5), marginHorizontal: rem(0.5), textAlign: 'center' },
  advantage: { alignItems: 'center', flexDirection: 'row', paddingHorizontal: rem(0.5) },
  picture: { height: rem(3), marginRight: rem(1), width: rem(3) },
  texts: { flex: 1 },
  title: { fontFamily: fontFaceBold, marginBottom: rem(0.25) },
  description: { color: secondaryText, fontSize: rem(0.875) },
}))
