import type { ReactElement } from 'react'
import { View } from 'react-native'

import type { Log } from './ComponentsPage'
import { wait } from './wait'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { ScanModal } from '../scan/ScanModal'
import { ButtonsModal } from '../themed/ButtonsModal'
import { ConfirmContinueModal } from '../themed/ConfirmContinueModal'
import { FormattedText } from '../themed/FormattedText'
import { ListModal } from '../themed/ListModal'
import { MainButton } from '../themed/MainButton'
import { ModalMessage } from '../themed/ModalMessage'
import { OverlayHost } from '../themed/OverlayHost'
import { OverlayModal } from '../themed/OverlayModal'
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
    Scanner: () => show<string | undefined>((bridge) => <ScanModal isTextInput bridge={bridge} title="Scan QR Code" />),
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
    'Long text modal': () =>
      show<string | undefined>((bridge) => (
        <TextInputModal
          multiline
          bridge={bridge}
          initialValue={'Rent\nfor\nMay'}
          message="Nobody else reads this."
          submitLabel="Save"
          title="Notes of this transaction"
        />
      )),
    'Raw text modal': () => show((bridge) => <RawTextModal body={'0123456789 '.repeat(60)} bridge={bridge} title="Raw keys" />),
    'Confirm modal': () =>
      show<boolean>((bridge) => <ConfirmContinueModal isSkippable body="Tokens of this kind may lose their worth." bridge={bridge} title="Tokens" />),
    'Strict modal': () => show<boolean>((bridge) => <ConfirmContinueModal bridge={bridge} title="A title too long to stand on one line beside its icon" />),
    'Crowded modal': () =>
      show<string | undefined>((bridge) => (
        <ButtonsModal
          fullScreen
          bridge={bridge}
          buttons={Object.fromEntries(Array.from({ length: 5 }, (_, i) => [`way${i}`, { label: `Way ${i + 1}` }]))}
          message={'There are more ways than this screen has room for. '.repeat(5)}
          title="Which way?"
        >
          <ModalMessage isWarning>None of them leads back.</ModalMessage>
        </ButtonsModal>
      )),
    'Older modal': () =>
      show<undefined>((bridge) => (
        <OverlayModal bridge={bridge} onCancel={() => bridge.resolve(undefined)}>
          {({ bottom }) => <FormattedText style={{ padding: 20, paddingBottom: bottom }}>The white frame of older modals</FormattedText>}
        </OverlayModal>
      )),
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
