import { useEffect, useState } from 'react'
import { ScrollView } from 'react-native'

import { useBundledTxs } from './useBundledTxs'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { refreshAllFioAddresses } from '../../actions/fio/refreshAllFioAddresses'
import { getTransferredName, transferName } from '../../actions/fio/transferName'
import { updateFioName } from '../../actions/fio/updateFioName'
import { FioActionSubmit } from '../../components/fio/FioActionSubmit'
import { MainButton } from '../../components/themed/MainButton'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { Tile } from '../../components/themed/Tile'
import { addBundledTxs, getAddBundledTxsFee, getBundlingName, getTransferFee } from '../../helpers/fio/fioActions'
import { strings } from '../../locales/strings'
import type { FIO_ADDRESS_SETTINGS } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useStore } from '../../state/hooks'
import { useEnd } from '../../state/runningActions'

/** More bundled transactions for a FIO address, or another owner. */
export function FioAddressSettingsScene({ navigation, route }: SceneProps<typeof FIO_ADDRESS_SETTINGS>) {
  const { fioAddressName, fioWallet, showAddBundledTxs = false } = route.params
  const { dispatch, getState } = useStore()
  const bundledTxs = useBundledTxs(fioAddressName) ?? route.params.bundledTxs
  const [operation, setOperation] = useState<'addBundledTxs' | 'transfer' | undefined>(showAddBundledTxs ? 'addBundledTxs' : undefined)
  const cancelOperation = () => setOperation(undefined)
  useEnd(getTransferredName(fioAddressName), navigation.close)

  useEffect(() => void dispatch(refreshAllFioAddresses()), [dispatch])

  async function onAddBundledTxsSubmit(wallet: ZelkCurrencyWallet, fee: number) {
    if (!getState().network.isConnected) throw new Error(strings.fio_network_alert_text)
    const { bundledTxs: sum } = await addBundledTxs(wallet, fioAddressName, fee)
    dispatch(updateFioName(fioAddressName, sum == null ? {} : { bundledTxs: sum }))
  }
  async function goToTransfer({ fee }: { fee: number }, isWanted: () => boolean) {
    if (!getState().network.isConnected) return showError(strings.fio_network_alert_text)
    const isOpen = await dispatch(
      transferName({
        action: { name: 'transferFioAddress', params: { fioAddress: fioAddressName, maxFee: fee } },
        fee,
        fioWallet,
        isWanted,
        successName: fioAddressName,
        successTitle: strings.fio_domain_transferred,
        tile: { label: strings.fio_address_to_transfer, value: fioAddressName },
      }),
    )
    if (isOpen) cancelOperation()
  }

  return (
    <SceneWrapper>
      <ScrollView>
        <Tile body={fioAddressName} title={strings.fio_address_register_form_field_label} type="static" />
        {bundledTxs == null ? null : <Tile body={String(bundledTxs)} title={strings.fio_address_details_screen_bundled_txs} type="static" />}
        {operation === 'addBundledTxs' ? (
          <FioActionSubmit
            cancelOperation={cancelOperation}
            fioWallet={fioWallet}
            getOperationFee={getAddBundledTxsFee}
            name={getBundlingName(fioAddressName)}
            showPaymentWalletPicker
            successMessage={strings.fio_request_add_bundled_txs_ok_text}
            onSubmit={onAddBundledTxsSubmit}
            onSuccess={navigation.close}
          />
        ) : null}
        {operation === 'transfer' ? (
          <FioActionSubmit cancelOperation={cancelOperation} fioWallet={fioWallet} getOperationFee={(wallet) => getTransferFee(wallet)} goTo={goToTransfer} />
        ) : null}
        {operation == null ? (
          <>
            <MainButton label={strings.title_fio_add_bundled_txs} marginRem={[1.5, 1, 0.25]} onPress={() => setOperation('addBundledTxs')} />
            <MainButton label={strings.title_fio_transfer_address} marginRem={[0.25, 1, 1]} type="secondary" onPress={() => setOperation('transfer')} />
          </>
        ) : null}
      </ScrollView>
    </SceneWrapper>
  )
}
