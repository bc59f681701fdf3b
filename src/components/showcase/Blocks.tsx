import { useState } from 'react'

import type { Log } from './ComponentsPage'
import { Alert } from '../themed/Alert'
import { Card } from '../themed/Card'
import { Fade } from '../themed/Fade'
import { FlashNotification } from '../themed/FlashNotification'
import { MainButton } from '../themed/MainButton'
import { OverlayHost } from '../themed/OverlayHost'
import { Tile } from '../themed/Tile'
import { ZelkText } from '../themed/ZelkText'

const long = 'The network is slow today.\nA payment may take an hour, or two, or even three, before anybody sees it anywhere.'

export function Blocks({ log }: { log: Log }) {
  const [visible, setVisible] = useState(false)
  return (
    <>
      <Card>
        <ZelkText>Card</ZelkText>
      </Card>
      <Card warning marginRem={[1, 0]}>
        <ZelkText>Card with a warning</ZelkText>
      </Card>
      <Tile title="Loading" type="loading" />
      <Tile body="Static body" title="Static" type="static" onPress={() => log('never')} />
      <Tile body="bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4" title="Copy" type="copy" />
      <Tile error body="Editable body" title="Editable, with an error" type="editable" onPress={() => log('Edit')} />
      <Tile body="Questionable body" title="Questionable" type="questionable" onPress={() => log('Question')} />
      <Tile contentPadding={false} title="Touchable" type="touchable" onPress={() => log('Touch')}>
        <ZelkText>Own content</ZelkText>
      </Tile>
      <Alert message={long} title="Warning" type="warning" />
      <Alert marginRem={[0, 1]} message={long} numberOfLines={0} title="Error" type="error" onPress={() => log('Alert')} />
      <Alert message="Plain notice" title="Notice" type="info" />
      <MainButton label="Fade" type="secondary" onPress={() => setVisible(!visible)} />
      <Fade visible={visible}>
        <MainButton label="Faded in" marginRem={0.5} onPress={() => log('Faded')} />
      </Fade>
      <MainButton
        label="Flash"
        type="secondary"
        onPress={() => void OverlayHost.show((bridge) => <FlashNotification bridge={bridge} message="Bitcoin received" />)}
      />
    </>
  )
}
