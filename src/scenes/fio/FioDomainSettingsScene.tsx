import { useState } from 'react'
import { ScrollView, Text } from 'react-native'

import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { getTransferredName, transferName } from '../../actions/fio/transferName'
import { updateFioName } from '../../actions/fio/updateFioName'
import { FioActionSubmit } from '../../components/fio/FioActionSubmit'
import { ClickableText } from '../../components/themed/ClickableText'
import { MainButton } from '../../components/themed/MainButton'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { Tile } from '../../components/themed/Tile'
import { FIO_ADDRESS_DELIMITER } from '../../helpers/constants'
import { formatDate } from '../../helpers/dateFormat'
import {
  getDomainSetVisibilityFee,
  getRenewalFee,
  getRenewalName,
  getTransferFee,
  getVisibilityName,
  renewFioDomain,
  setDomainVisibility,
} from '../../helpers/fio/fioActions'
import { strings } from '../../locales/strings'
import type { FIO_DOMAIN_SETTINGS } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector, useStore } from '../../state/hooks'
import { useEnd } from '../../state/runningActions'
import type { FioDomain } from '../../state/types/fio'

/** One of the user's FIO domains: renewed, opened to others, or given away. */
export function FioDomainSettingsScene({ navigation, route }: SceneProps<typeof FIO_DOMAIN_SETTINGS>) {
  const { fioDomainName, fioWallet, showRenew = false } = route.params
  const { dispatch, getState } = useStore()
  const { expiration, isPublic } = useSelector(({ ui }) => ui.scenes.fioAddress.fioDomains.find(({ name }) => name === fioDomainName)) ?? route.params
  useEnd(getTransferredName(fioDomainName), navigation.close)
  const [operation, setOperation] = useState<'renew' | 'visibility' | 'transfer' | undefined>(showRenew ? 'renew' : undefined)
  const cancelOperation = () => setOperation(undefined)
  const domain = `${FIO_ADDRESS_DELIMITER}${fioDomainName}`
  const visibilityTitle = isPublic ? strings.title_fio_make_private_domain : strings.title_fio_make_public_domain

  const change = (run: (wallet: ZelkCurrencyWallet, fee: number) => Promise<Partial<FioDomain>>) => async (wallet: ZelkCurrencyWallet, fee: number) => {
    if (!getState().network.isConnected) throw new Error(strings.fio_network_alert_text)
    dispatch(updateFioName(fioDomainName, await run(wallet, fee)))
  }
  async function goToTransfer({ fee }: { fee: number }, isWanted: () => boolean) {
    const isOpen = await dispatch(
      transferName({
        action: { name: 'transferFioDomain', params: { fioDomain: fioDomainName, maxFee: fee } },
        fee,
        fioWallet,
        isWanted,
        successName: <Text style={{ fontStyle: 'italic' }}>{domain}</Text>,
        successTitle: strings.fio_domain_label,
        tile: { label: strings.fio_domain_to_transfer, value: domain },
      }),
    )
    if (isOpen) cancelOperation()
  }

  return (
    <SceneWrapper>
      <ScrollView>
        <Tile body={`${FIO_ADDRESS_DELIMITER} ${fioDomainName}`} title={strings.fio_domain_label} type="static" />
        <Tile body={formatDate(new Date(expiration))} title={strings.fio_address_details_screen_expires} type="static" />
        {operation === 'visibility' ? (
          <FioActionSubmit
            cancelOperation={cancelOperation}
            fioWallet={fioWallet}
            getOperationFee={getDomainSetVisibilityFee}
            name={getVisibilityName(fioDomainName)}
            showPaymentWalletPicker
            successMessage={isPublic ? strings.fio_domain_is_private_label : strings.fio_domain_is_public_label}
            title={visibilityTitle}
            onSubmit={change(async (wallet, fee) => {
              await setDomainVisibility(wallet, fioDomainName, !isPublic, fee)
              return { isPublic: !isPublic }
            })}
            onSuccess={navigation.close}
          />
        ) : null}
        {operation === 'renew' ? (
          <FioActionSubmit
            cancelOperation={cancelOperation}
            fioWallet={fioWallet}
            getOperationFee={getRenewalFee}
            name={getRenewalName(fioDomainName)}
            showPaymentWalletPicker
            successMessage={strings.fio_request_renew_domain_ok_text}
            onSubmit={change((wallet, fee) => renewFioDomain(wallet, fioDomainName, fee))}
            onSuccess={navigation.close}
          />
        ) : null}
        {operation === 'transfer' ? (
          <FioActionSubmit
            cancelOperation={cancelOperation}
            fioWallet={fioWallet}
            getOperationFee={(wallet) => getTransferFee(wallet, true)}
            goTo={goToTransfer}
          />
        ) : null}
        {operation == null ? (
          <>
            <MainButton label={strings.title_fio_renew_domain} marginRem={[1.5, 1, 0.25]} onPress={() => setOperation('renew')} />
            <MainButton label={strings.title_fio_transfer_domain} marginRem={[0.25, 1]} type="secondary" onPress={() => setOperation('transfer')} />
            <ClickableText label={visibilityTitle} marginRem={1} onPress={() => setOperation('visibility')} />
          </>
        ) : null}
      </ScrollView>
    </SceneWrapper>
  )
}
