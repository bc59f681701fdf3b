import { SafeAreaProvider } from 'react-native-safe-area-context'

import { GestureRoot } from '../platform/GestureRoot'
import { splash } from '../platform/splash'
import { loadFailure } from '../ui-kit/loadFailure'
import { CrashScene } from './components/themed/CrashScene'
import { ErrorBoundary } from './components/themed/ErrorBoundary'
import { StatusBarManager } from './components/themed/StatusBarManager'
import { reportCrash } from './helpers/crashReports'
import { strings } from './locales/strings'
import { ZelkCoreManager } from './services/ZelkCoreManager'
import { ThemeProvider } from './theme/themeContext'

Object.assign(loadFailure, { offline: strings.network_alert_title, gone: strings.error_boundary_message, Scene: CrashScene })

function onCrash({ originalError }: { originalError: unknown }) {
  console.log('Showing crash screen:', String(originalError))
  splash.hide({ delay: 0, duration: 850 }).catch((error) => console.log(String(error)))
  void reportCrash(originalError)
}

export const App = () => (
  <GestureRoot>
    <SafeAreaProvider>
      <ThemeProvider>
        <ErrorBoundary FallbackComponent={CrashScene} onError={onCrash}>
          <StatusBarManager />
          <ZelkCoreManager />
        </ErrorBoundary>
      </ThemeProvider>
    </SafeAreaProvider>
  </GestureRoot>
)
