import { refreshAllFioAddresses } from './refreshAllFioAddresses'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showToast } from '../../components/themed/showToast'
import { FIO_ADDRESS_DELIMITER } from '../../helpers/constants'
import { explain, getFioMethods } from '../../helpers/fio/fioActions'
import { getFioConfigMethods } from '../../helpers/fio/fioNames'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { holdAccount } from '../../state/holdAccount'
import { endAction } from '../../state/runningActions'
import type { ThunkAction } from '../../state/thunk'

interface Purchase {
  fioName: string
  /** Native; 0 for a free address. */
  fee: number
  ownerPublicKey: string
}

/** What the open steps to a name hear of it. */
export interface Registration {
  expiration?: string
  /** The name comes in a while. */
  isPending?: boolean
}

/** What runs while a FIO wallet pays for the name. */
export const getRegistrationName = (fioName: string): string => `register ${fioName}`
/** What the open steps to the name hear at the end, whichever way it was paid for. */
export const getRegisteredName = (fioName: string): string => `registered ${fioName}`
/** Once a name is paid for, nobody should come back to where it is bought. Other names' steps stay. */
export const closeRegistration = (fioName: string, registration: Registration): void => endAction(getRegisteredName(fioName), registration)

const notify = (title: string, message: string) =>
  OverlayHost.show<'ok' | undefined>((bridge) => (
    <ButtonsModal bridge={bridge} buttons={{ ok: { label: strings.string_ok_cap } }} message={message} title={title} />
  ))

/** Registers a name from a FIO wallet. Resolves false for an address that isn't free as thought: it has to be paid first. */
export const registerName =
  (wallet: ZelkCurrencyWallet, purchase: Purchase): ThunkAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { isSameUser } = holdAccount(getState)
    const { fee, fioName, ownerPublicKey } = purchase
    const isAddress = fioName.includes(FIO_ADDRESS_DELIMITER)
    if (!getState().network.isConnected) throw new Error(strings.fio_network_alert_text)
    if (fee === 0) {
      if (!isAddress) throw new Error(strings.fio_get_fee_err_msg)
      return await requestFreeAddress(purchase)(dispatch, getState)
    }
    const registration = await explain(strings.fio_register_address_err_msg, async (): Promise<Registration> => {
      const { fioAction } = getFioMethods(wallet)
      if (!isAddress) return await fioAction('registerFioDomain', { fio_domain: fioName, max_fee: fee, owner_fio_public_key: ownerPublicKey })
      await fioAction('registerFioAddress', { fioAddress: fioName, ownerPublicKey })
      return {}
    })
    if (!isSameUser()) return true
    void dispatch(refreshAllFioAddresses())
    closeRegistration(fioName, registration)
    const shown = Actions.currentParams?.route?.params as { fioName?: string } | undefined
    if (shown?.fioName !== fioName) showToast(`${strings.fio_address_details_screen_registered}: ${fioName}`)
    return true
  }

const requestFreeAddress =
  ({ fioName, ownerPublicKey }: Purchase): ThunkAction<Promise<boolean>> =>
  async (_dispatch, getState) => {
    const { account, isSameUser } = holdAccount(getState)
    const { fio } = account.currencyConfig
    const { buyAddressRequest, getDomains } = getFioConfigMethods(fio)
    if (buyAddressRequest == null) throw new Error(strings.fio_register_address_err_msg)
    const { defaultRef = '', fallbackRef = '' } = fio.currencyInfo.defaultSettings ?? {}
    const answer = await buyAddressRequest({ address: fioName, referralCode: defaultRef, publicKey: ownerPublicKey }, true)
    if (answer.error == null) {
      if (!isSameUser()) return true
      await notify(`${strings.fio_address_register_form_field_label} ${strings.fragment_wallet_unconfirmed}`, strings.fio_address_register_pending_free)
      if (isSameUser()) closeRegistration(fioName, { isPending: true })
      return true
    }
    if (answer.errorCode === 'ONE_FREE_ADDRESS_PER_DOMAIN_ERROR' && answer.code === 400) {
      const domains = await getDomains?.(fallbackRef)
      const domain = domains?.find((entry) => entry.domain === fioName.split(FIO_ADDRESS_DELIMITER)[1])
      if (domain != null && !domain.free) {
        if (isSameUser()) await notify(strings.fio_address_register_pay_title, strings.fio_address_register_pay)
        return false
      }
    }
    throw new Error(answer.error)
  }
