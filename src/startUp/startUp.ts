import { LogBox, Platform } from 'react-native'

import { watchFetch } from './watchFetch'
import { documents } from '../../platform/documents'
import { loadFonts } from '../../platform/fonts'
import { disableFontScaling } from '../../platform/fontScaling'
import { startAnalytics } from '../actions/analytics/startAnalytics'
import { EnvConfig } from '../helpers/EnvConfig'
import { log, logToServer } from '../helpers/logger'

console.log('***********************')
console.log(`App directory: ${documents.path}`)
console.log('***********************')

const doNothing = () => {}
Object.assign(globalThis, {
  clog: console.log,
  OS: Platform.OS,
  isFioDisabled: false,
  pnow: doNothing,
  pstart: doNothing,
  pend: doNothing,
  pcount: doNothing,
})

LogBox.ignoreLogs(['slow', 'Setting a timer for a long period of time', 'isMounted(...) is deprecated'])
if (EnvConfig.DISABLE_WARNINGS) LogBox.ignoreAllLogs()

disableFontScaling()
loadFonts()

const write = EnvConfig.LOG_SERVER == null ? log : (...parts: unknown[]) => logToServer(parts)
Object.assign(console, { log: write, info: write, warn: write, error: write })

globalThis.fetch = watchFetch(globalThis.fetch)

startAnalytics().catch((error) => console.log(String(error)))
