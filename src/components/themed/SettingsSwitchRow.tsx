import { Switch, View } from 'react-native'

import { SettingsRow } from './SettingsRow'
import type { SettingsRowProps } from './SettingsRow'
import { useTheme } from '../../theme/themeContext'

/** A row with a switch, which moves only when its value changes. */
export function SettingsSwitchRow({ value, ...rest }: SettingsRowProps & { value: boolean }) {
  const { rem, toggleButton, toggleButtonOff } = useTheme()
  const knob = (
    <View aria-hidden style={{ marginHorizontal: rem(0.5), pointerEvents: 'none' }}>
      <Switch disabled={rest.disabled} ios_backgroundColor={toggleButtonOff} trackColor={{ false: toggleButtonOff, true: toggleButton }} value={value} />
    </View>
  )
  return <SettingsRow aria-checked={value} right={knob} role="switch" {...rest} />
}
