/*
 * Draws the outermost navigator, with the login scene first and the account's scenes above it. The
 * account's module is loaded lazily, but a timer fetches it ahead of need, together with the
 * session, and then the menus and fonts. `navigationRef` ties the container to `Actions`, which
 * opens and closes the account by adding or dropping routes of this stack.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { DefaultTheme, NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { useEffect } from 'react'
import { LogBox } from 'react-native'

import { navigationRef } from './Actions'
import { LOGIN, ZELK } from './sceneKeys'
import { backButton } from '../../platform/backButton'
import { late } from '../../ui-kit/late'
import { logEvent } from '../actions/analytics/logEvent'
import { loadSession } from '../actions/login/openAccount'
import { handleBack } from '../actions/navigation/handleBack'
import { registerDevice } from '../actions/push/registerDevice'
import { Fontello } from '../components/themed/Fontello'
import { LoadingScene } from '../components/themed/LoadingScene'
import { EnvConfig } from '../helpers/EnvConfig'
import { strings } from '../locales/strings'
import { LoginScene } from '../scenes/login/LoginScene'
import { useDispatch } from '../state/hooks'
import { useTheme } from '../theme/themeContext'

if (EnvConfig.HIDE_IS_MOUNTED) LogBox.ignoreLogs(['isMounted(...) is deprecated', 'Module RCTImageLoader', 'scalesPageToFit'])

const Stack = createStackNavigator()
/**
 * Importing this module also runs its `placeScenes` call, so steps that `Actions` queued are
 * played once it has loaded.
 */
const AccountScenes = late(async () => (await import('./AccountScenes')).AccountScenes, LoadingScene)

/** What the account's first scene draws or opens, so that it doesn't arrive in pieces. */
function preloadMenus(): void {
  // All parts start loading at once, as the array is built.
  const parts = [
    Fontello.loadFont(),
    Ionicons.loadFont(),
    import('../actions/wallets/showWalletListMenu'),
    import('../components/help/HelpModal'),
    import('../components/themed/TextInputModal'),
    import('../scenes/transactions/TransactionList'),
  ]
  // Each part has its own catch, so one that fails is logged and neither stops the others nor ends
  // as an unhandled rejection.
  for (const part of parts) part.catch((error) => console.log('Not loaded yet', String(error)))
}

/** The scene tree. */
export function Main() {
  const dispatch = useDispatch()
  const { backgroundGradientLeft, isDark } = useTheme()

  // A truthy `byKey` dispatches nothing here.
  useEffect(() => backButton.watch((byKey) => !byKey && dispatch(handleBack())), [dispatch])
  useEffect(() => {
    void logEvent('AppStart')
    void dispatch(registerDevice())
    // the login scene first; these have time while somebody types
    const timer = setTimeout(() => {
      // The menus wait for both results; if either fails, they are skipped and the rejection is
      // swallowed.
      Promise.all([loadSession(), AccountScenes.preload()]).then(preloadMenus, () => {}) // tried anew at the login
    }, 1000)
    // Unmounting within the first second cancels the preload; later it has already begun and runs
    // on.
    return () => clearTimeout(timer)
  }, [dispatch])

  // The login screen must stay first, as `closeAccount` keeps only the first route of this stack.
  return (
    <NavigationContainer
      ref={navigationRef}
      documentTitle={{ formatter: () => strings.app_name }}
      theme={{ ...DefaultTheme, dark: isDark, colors: { ...DefaultTheme.colors, background: backgroundGradientLeft } }}
    >
      <Stack.Navigator screenOptions={{ cardStyle: { flex: 1 }, gestureEnabled: false, headerShown: false }}>
        <Stack.Screen component={LoginScene} name={LOGIN} />
        <Stack.Screen component={AccountScenes} name={ZELK} />
      </Stack.Navigator>
    </NavigationContainer>
  )
}
