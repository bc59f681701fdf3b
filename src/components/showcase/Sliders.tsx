import { useState } from 'react'
import { View } from 'react-native'

import type { Log } from './ComponentsPage'
import { wait } from './wait'
import { Slider } from '../themed/Slider'

export function Sliders({ log }: { log: Log }) {
  const [busy, setBusy] = useState(false)
  async function pay() {
    log('Paid')
    setBusy(true)
    await wait()
    setBusy(false)
  }
  return (
    <View style={{ gap: 12 }}>
      <Slider showSpinner={busy} onSlidingComplete={pay} />
      <Slider onSlidingComplete={() => log('Approved')} />
      <Slider disabled onSlidingComplete={() => log('never')} />
      <Slider disabled disabledText="A reason a little too long for the slider" onSlidingComplete={() => log('never')} />
      <Slider showSpinner onSlidingComplete={() => log('never')} />
    </View>
  )
}
