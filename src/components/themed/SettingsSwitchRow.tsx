import { SettingsRow } from './SettingsRow'
import type { SettingsRowProps } from './SettingsRow'
import { SwitchKnob } from './SwitchKnob'

/** A row with a switch, which moves only when its value changes. */
export const SettingsSwitchRow = ({ value, ...rest }: SettingsRowProps & { value: boolean }) => (
  <SettingsRow aria-checked={value} right={<SwitchKnob disabled={rest.disabled} value={value} />} role="switch" {...rest} />
)
