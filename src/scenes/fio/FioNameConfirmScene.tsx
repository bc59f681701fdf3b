import { ScrollView } from 'react-native'

import { closeRegistration } from './closeRegistration'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { FioActionSubmit } from '../../components/fio/FioActionSubmit'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { Tile } from '../../components/themed/Tile'
import { FIO_ADDRESS_DELIMITER, FIO_DOMAIN_DEFAULT } from '../../helpers/constants'
import { explain, getFioMethods } from '../../helpers/fio/fioActions'
import { getFioConfigMethods } from '../../helpers/fio/fioNames'
import { strings } from '../../locales/strings'
import { FIO_ADDRESS_REGISTER_SELECT_WALLET, FIO_ADDRESS_REGISTER_SUCCESS } from '../../navigation/sceneKeys'
import type { FIO_DOMAIN_CONFIRM, FIO_NAME_CONFIRM } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useStore } from '../../state/hooks'

const notify = (title: string, message: string) =>
  OverlayHost.show<'ok' | undefined>((bridge) => (
    <ButtonsModal bridge={bridge} buttons={{ ok: { label: strings.string_ok_cap } }} message={message} title={title} />
  ))

/** The last step to a FIO name: the slider registers it. */
export function FioNameConfirmScene({ navigation, route }: SceneProps<typeof FIO_NAME_CONFIRM> | SceneProps<typeof FIO_DOMAIN_CONFIRM>) {
  const { fee, fioName, ownerPublicKey, paymentWallet } = route.params
  const { getState } = useStore()
  const isAddress = fioName.includes(FIO_ADDRESS_DELIMITER)

  async function register(wallet: ZelkCurrencyWallet): Promise<{ expiration?: string }> {
    const { fioAction } = getFioMethods(wallet)
    if (!isAddress) return await fioAction('registerFioDomain', { fio_domain: fioName, max_fee: fee, owner_fio_public_key: ownerPublicKey })
    await fioAction('registerFioAddress', { fioAddress: fioName, ownerPublicKey })
    return {}
  }

  async function requestFreeAddress() {
    const fioPlugin = getState().core.account.currencyConfig.fio
    const { buyAddressRequest, getDomains } = getFioConfigMethods(fioPlugin)
    if (buyAddressRequest == null) throw new Error(strings.fio_register_address_err_msg)
    const { defaultRef = '', fallbackRef = '' } = fioPlugin.currencyInfo.defaultSettings ?? {}
    const answer = await buyAddressRequest({ address: fioName, referralCode: defaultRef, publicKey: ownerPublicKey }, true)
    if (answer.error == null) {
      await notify(`${strings.fio_address_register_form_field_label} ${strings.fragment_wallet_unconfirmed}`, strings.fio_address_register_pending_free)
      navigation.leave()
      return
    }
    if (answer.errorCode === 'ONE_FREE_ADDRESS_PER_DOMAIN_ERROR' && answer.code === 400) {
      const domains = await getDomains?.(fallbackRef)
      const domain = domains?.find((entry) => entry.domain === fioName.split(FIO_ADDRESS_DELIMITER)[1])
      if (domain != null && !domain.free) {
        await notify(strings.fio_address_register_pay_title, strings.fio_address_register_pay)
        const selectedDomain = { ...FIO_DOMAIN_DEFAULT, name: domain.domain, isFree: false }
        navigation.navigate(FIO_ADDRESS_REGISTER_SELECT_WALLET, { fioAddress: fioName, selectedWallet: paymentWallet, selectedDomain, isFallback: true })
        return
      }
    }
    throw new Error(answer.error)
  }

  async function saveFioName(wallet: ZelkCurrencyWallet) {
    if (!getState().network.isConnected) throw new Error(strings.fio_network_alert_text)
    if (fee === 0) {
      if (!isAddress) throw new Error(strings.fio_get_fee_err_msg)
      return await requestFreeAddress()
    }
    const { expiration } = await explain(strings.fio_register_address_err_msg, () => register(wallet))
    if (!navigation.isFocused()) return navigation.close()
    navigation.push(FIO_ADDRESS_REGISTER_SUCCESS, { fioName, expiration })
    closeRegistration()
  }

  return (
    <SceneWrapper hasTabs={false}>
      <ScrollView>
        <SceneHeader title={isAddress ? strings.title_fio_address_confirmation : strings.title_register_fio_domain} underline />
        <Tile
          body={isAddress ? fioName : `${FIO_ADDRESS_DELIMITER}${fioName}`}
          title={isAddress ? strings.fio_address_confirm_screen_label : strings.fio_domain_label}
          type="static"
        />
        <FioActionSubmit cancelOperation={navigation.goBack} fioWallet={paymentWallet} getOperationFee={async () => fee} onSubmit={saveFioName} />
      </ScrollView>
    </SceneWrapper>
  )
}
