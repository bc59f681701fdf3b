import { getFioMethods } from './fioActions'
import { findFioErrorName, getFioConfigMethods } from './fioNames'
import type { ZelkCurrencyConfig } from '../../../core-shim/types/currencyConfig'
import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { strings } from '../../locales/strings'
import type { FioDomain } from '../../state/types/fio'
import { convertNativeToDisplay, truncateDecimals } from '../amounts'
import { FIO_STR } from '../constants'

export interface FioRegInfo {
  activationCost: number // in the user's unit of FIO
  feeValue: number // native
  supportedCurrencies: { [currencyCode: string]: boolean }
  paymentInfo: { [currencyCode: string]: { amount: string; address: string; nativeAmount?: string } }
}

const texts: { [errorName: string]: string | undefined } = {
  INVALID_FIO_ADDRESS: strings.fio_error_invalid_address,
  FIO_DOMAIN_IS_NOT_EXIST: strings.fio_get_reg_info_domain_err_msg,
  FIO_DOMAIN_IS_NOT_PUBLIC: strings.fio_address_register_domain_is_not_public,
  SERVER_ERROR: strings.fio_get_reg_info_err_msg,
  ALREADY_SENT_REGISTRATION_REQ_FOR_DOMAIN: strings.fio_get_reg_info_already_sent_err_msg,
  ALREADY_REGISTERED: strings.fio_address_register_screen_not_available,
}

/** An amount of FIO in the user's unit, cut for display. */
export const formatFio = (nativeAmount: string, multiplier: string): number => Number(truncateDecimals(convertNativeToDisplay(multiplier)(nativeAmount)))

async function getCost(wallet: ZelkCurrencyWallet, action: 'registerFioAddress' | 'registerFioDomain', { multiplier }: Pick<ZelkDenomination, 'multiplier'>) {
  try {
    const feeValue = await getFioMethods(wallet).getFee(action)
    return { feeValue, activationCost: formatFio(String(feeValue), multiplier) }
  } catch {
    throw new Error(strings.fio_get_fee_err_msg)
  }
}

const paidInFio = (activationCost: number): Pick<FioRegInfo, 'supportedCurrencies' | 'paymentInfo'> => ({
  supportedCurrencies: { [FIO_STR]: true },
  paymentInfo: { [FIO_STR]: { amount: String(activationCost), nativeAmount: '', address: '' } },
})

/** What a name costs in other currencies, and where to send it. */
export async function getRegPaymentInfo(
  fioPlugin: ZelkCurrencyConfig,
  name: string,
  referralCode: string,
  selectedWallet: ZelkCurrencyWallet,
  activationCost: number,
): Promise<Omit<FioRegInfo, 'feeValue'>> {
  const { publicKey } = selectedWallet.publicWalletInfo.keys
  let answer
  try {
    answer = await getFioConfigMethods(fioPlugin).buyAddressRequest!({ address: name, referralCode, publicKey })
  } catch (error) {
    throw new Error(texts[findFioErrorName(fioPlugin, error) ?? ''] ?? strings.fio_get_reg_info_err_msg)
  }
  if (answer.success == null) throw new Error(strings.fio_get_reg_info_err_msg)
  const { supportedCurrencies, paymentInfo } = paidInFio(activationCost)
  const { addresses, pricing } = answer.success.charge
  for (const [key, { amount, currency }] of Object.entries(pricing)) {
    supportedCurrencies[currency] = true
    paymentInfo[currency] = { amount, address: addresses[key] }
  }
  return { activationCost, supportedCurrencies, paymentInfo }
}

/** An address on the user's own domain is paid in FIO alone. */
export async function getRegInfo(
  fioPlugin: ZelkCurrencyConfig,
  fioAddress: string,
  selectedWallet: ZelkCurrencyWallet,
  selectedDomain: FioDomain,
  fioDisplayDenomination: Pick<ZelkDenomination, 'multiplier'>,
): Promise<FioRegInfo> {
  const { activationCost, feeValue } = await getCost(selectedWallet, 'registerFioAddress', fioDisplayDenomination)
  if (selectedDomain.walletId !== '') return { activationCost, feeValue, ...paidInFio(activationCost) }
  const { fallbackRef = '' } = fioPlugin.currencyInfo.defaultSettings ?? {}
  return { ...(await getRegPaymentInfo(fioPlugin, fioAddress, fallbackRef, selectedWallet, activationCost)), feeValue }
}

export async function getDomainRegInfo(
  fioPlugin: ZelkCurrencyConfig,
  fioDomain: string,
  selectedWallet: ZelkCurrencyWallet,
  fioDisplayDenomination: Pick<ZelkDenomination, 'multiplier'>,
): Promise<FioRegInfo> {
  const { activationCost, feeValue } = await getCost(selectedWallet, 'registerFioDomain', fioDisplayDenomination)
  const { defaultRef = '' } = fioPlugin.currencyInfo.defaultSettings ?? {}
  return { ...(await getRegPaymentInfo(fioPlugin, fioDomain, defaultRef, selectedWallet, activationCost)), feeValue }
}
