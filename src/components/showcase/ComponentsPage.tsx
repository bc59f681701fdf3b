import { useEffect, useState } from 'react'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'

import { Blocks } from './Blocks'
import { Buttons } from './Buttons'
import { Fields } from './Fields'
import { Headers } from './Headers'
import { Icons } from './Icons'
import { Modals } from './Modals'
import { Rows } from './Rows'
import { Sliders } from './Sliders'
import { Texts } from './Texts'
import { Wallets } from './Wallets'
import { GestureRoot } from '../../../platform/GestureRoot'
import { splash } from '../../../platform/splash'
import { makeStore } from '../../state/makeStore'
import { changeTheme, useTheme } from '../../theme/themeContext'
import { zelkDark } from '../../theme/zelkDark'
import { zelkLight } from '../../theme/zelkLight'
import { OverlayHost } from '../themed/OverlayHost'
import { SceneHeader } from '../themed/SceneHeader'
import { SceneWrapper } from '../themed/SceneWrapper'
import { SettingsLabelRow } from '../themed/SettingsLabelRow'
import { SettingsSwitchRow } from '../themed/SettingsSwitchRow'

/** Tells the page what a component has reported. */
export type Log = (event: string) => void

const sections: { [title: string]: (props: { log: Log }) => ReactNode } = { Texts, Buttons, Rows, Blocks, Fields, Sliders, Modals, Headers, Wallets, Icons }

const store = makeStore()
store.dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'BTC_iso:USD': '20010' } } })

/** Every themed component in its states, for looking at and for the browser tests. */
export function ComponentsPage() {
  const { isDark, modal } = useTheme()
  const [events, setEvents] = useState<string[]>([])
  const log: Log = (event) => setEvents((before) => [...before.slice(-2), event])
  useEffect(() => void splash.hide({ delay: 0, duration: 0 }), [])
  return (
    <GestureRoot>
      <SafeAreaProvider>
        <Provider store={store}>
          <OverlayHost>
            <SceneWrapper hasHeader={false} scroll>
              <SettingsSwitchRow label="Light theme" value={!isDark} onPress={() => changeTheme(isDark ? zelkLight : zelkDark)} />
              {Object.entries(sections).map(([title, Section]) => (
                <SceneHeader key={title} title={title} underline withTopMargin>
                  <Section log={log} />
                </SceneHeader>
              ))}
              <View style={{ height: 60 }} />
            </SceneWrapper>
            <View style={{ backgroundColor: modal, bottom: 0, left: 0, position: 'absolute', right: 0 }}>
              <SettingsLabelRow label="Events" right={events.join(', ')} />
            </View>
          </OverlayHost>
        </Provider>
      </SafeAreaProvider>
    </GestureRoot>
  )
}
