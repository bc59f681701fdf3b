import { useState } from 'react'

import type { Log } from './ComponentsPage'
import { wait } from './wait'
import { ClickableRow } from '../themed/ClickableRow'
import { DividerLine } from '../themed/DividerLine'
import { Fontello } from '../themed/Fontello'
import { SelectableRow } from '../themed/SelectableRow'
import { SettingsHeaderRow } from '../themed/SettingsHeaderRow'
import { SettingsLabelRow } from '../themed/SettingsLabelRow'
import { SettingsRadioRow } from '../themed/SettingsRadioRow'
import { SettingsRow } from '../themed/SettingsRow'
import { SettingsSwitchRow } from '../themed/SettingsSwitchRow'
import { SettingsTappableRow } from '../themed/SettingsTappableRow'
import { ZelkText } from '../themed/ZelkText'

export function Rows({ log }: { log: Log }) {
  const [on, setOn] = useState(false)
  const globe = <Fontello aria-hidden color="gray" name="globe" size={24} />
  return (
    <>
      <SettingsHeaderRow icon={globe} label="Header" />
      <SettingsRow />
      <SettingsTappableRow label="Leads on" onPress={() => log('Leads on')} />
      <SettingsTappableRow action="add" label="Adds slowly" onPress={() => wait()} />
      <SettingsTappableRow action="delete" label="Deletes" />
      <SettingsTappableRow disabled action="lock" label="Locked, and a label that needs two lines on a phone" onPress={() => log('Locked')} />
      <SettingsRadioRow label="Off" value={!on} onPress={() => setOn(false)} />
      <SettingsRadioRow disabled label="On" value={on} onPress={() => setOn(true)} />
      <SettingsSwitchRow label="Switch" value={on} onPress={() => setOn(!on)} />
      <SettingsSwitchRow disabled label="Disabled switch" value={on} />
      <SettingsLabelRow label="Label" right="USD" />
      <SettingsLabelRow disabled label="Disabled label" right="USD" />
      <ClickableRow gradient highlight underline onLongPress={() => log('Held')} onPress={() => log('Tapped')}>
        <ZelkText>Clickable row</ZelkText>
      </ClickableRow>
      <ClickableRow autoHeight paddingRem={0.5}>
        <ZelkText>{'Tall\nas\nits content'}</ZelkText>
      </ClickableRow>
      <SelectableRow
        arrowTappable
        underline
        icon={globe}
        subTitle="A subtitle that tells more than the title, on two lines at most, and is cut after the second of them when it goes on and on like this"
        title="Selectable row"
        onPress={() => log('Selected')}
      />
      <SelectableRow autoWidth icon={globe} title="Natural width" />
      <DividerLine marginRem={[1, 1]} />
    </>
  )
}
