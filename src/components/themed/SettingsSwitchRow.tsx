import { Platform, Switch, View } from 'react-native'

import { SettingsRow } from './SettingsRow'
import type { SettingsRowProps } from './SettingsRow'
import { useTheme } from '../../theme/themeContext'

// the row does all: in a browser, the switch would be a second thing to reach with the keyboard
const makeInert = (view: View | null) => {
  if (Platform.OS === 'web' && view != null) Object.assign(view, { inert: true })
}

// browsers would draw it in a colour of their own
const knobColor = Platform.OS === 'web' ? { activeThumbColor: 'white', thumbColor: 'white' } : undefined

/** A row with a switch, which moves only when its value changes. */
export function SettingsSwitchRow({ value, ...rest }: SettingsRowProps & { value: boolean }) {
  const { rem, toggleButton, toggleButtonOff } = useTheme()
  const knob = (
    <View ref={makeInert} aria-hidden style={{ marginHorizontal: rem(0.5), pointerEvents: 'none' }}>
      <Switch
        {...knobColor}
        disabled={rest.disabled}
        ios_backgroundColor={toggleButtonOff}
        trackColor={{ false: toggleButtonOff, true: toggleButton }}
        value={value}
      />
    </View>
  )
  return <SettingsRow aria-checked={value} right={knob} role="switch" {...rest} />
}
