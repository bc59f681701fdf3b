import type { ReactElement } from 'react'
import { View } from 'react-native'

import type { Log } from './ComponentsPage'
import { wait } from './wait'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { ButtonsModal } from '../themed/ButtonsModal'
import { ConfirmContinueModal } from '../themed/ConfirmContinueModal'
import { ListModal } from '../themed/ListModal'
import { MainButton } from '../themed/MainButton'
import { OverlayHost } from '../themed/OverlayHost'
import { RawTextModal } from '../themed/RawTextModal'
import { SelectableRow } from '../themed/SelectableRow'
import { showFullScreenSpinner } from '../themed/showFullScreenSpinner'
import { TextInputModal } from '../themed/TextInputModal'

const coins = ['Bitcoin', 'Ether', 'Litecoin', 'Monero']
const check = async (text: string) => text.length > 2 || 'Too short'

export function Modals({ log }: { log: Log }) {
  const show = <Result,>(render: (bridge: OverlayBridge<Result>) => ReactElement) =>
    void OverlayHost.show(render).then((result) => log(`Result ${String(result)}`))
  const modals = {
    'Buttons modal': () =>
      show<string | undefined>((bridge) => (
        <ButtonsModal
          closeArrow
          bridge={bridge}
          buttons={{ ok: { label: 'Delete it' }, cancel: { label: 'Keep it' } }}
          message="The wallet can be restored later."
          title="Archive the wallet?"
        />
      )),
    'List modal': () =>
      show<string | undefined>((bridge) => (
        <ListModal<string, string>
          bridge={bridge}
          label="Search coins"
          rowComponent={(coin) => <SelectableRow title={coin} onPress={() => bridge.resolve(coin)} />}
          rowDataFilter={(text, coin) => coin.toLowerCase().includes(text.toLowerCase())}
          rowsData={coins}
          title="Choose a coin"
        />
      )),
    'Text modal': () =>
      show<string | undefined>((bridge) => (
        <TextInputModal bridge={bridge} inputLabel="Wallet name" maxLength={20} title="Rename" warning="Others see this name." onSubmit={check} />
      )),
    'Raw text modal': () => show((bridge) => <RawTextModal body={'0123456789 '.repeat(60)} bridge={bridge} title="Raw keys" />),
    'Confirm modal': () =>
      show<boolean>((bridge) => <ConfirmContinueModal isSkippable body="Tokens of this kind may lose their worth." bridge={bridge} title="Tokens" />),
    'Full-screen spinner': () => void showFullScreenSpinner('Creating the wallet', wait(1000)),
  }
  return (
    <View style={{ gap: 8 }}>
      {Object.entries(modals).map(([label, open]) => (
        <MainButton key={label} label={label} type="secondary" onPress={open} />
      ))}
    </View>
  )
}
