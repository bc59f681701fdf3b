import { sprintf } from 'sprintf-js'

import { getFioMethods } from './fioActions'
import { FioError } from './FioError'
import type { FioConfigMethods, ZelkCurrencyConfig } from '../../../core-shim/types/currencyConfig'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { strings } from '../../locales/strings'
import type { FioAddress, FioDomain } from '../../state/types/fio'
import { isBareAddress } from '../isBareAddress'

/** Empty where the account has no FIO plug-in. */
export const getFioConfigMethods = (fioPlugin?: ZelkCurrencyConfig) => (fioPlugin?.otherMethods ?? {}) as Partial<FioConfigMethods>

/** The FIO plug-in's own name for a failure, if it has one. */
export function findFioErrorName(fioPlugin: ZelkCurrencyConfig | undefined, error: unknown): string | undefined {
  const { errorCodes = {} } = fioPlugin?.currencyInfo.defaultSettings ?? {}
  const labelCode = (error as { labelCode?: string } | undefined)?.labelCode
  return labelCode == null ? undefined : Object.keys(errorCodes).find((name) => errorCodes[name] === labelCode)
}

/** Where a FIO address wants a currency to be sent. */
export async function checkPubAddress(fioPlugin: ZelkCurrencyConfig, fioAddress: string, chainCode: string, tokenCode: string): Promise<string> {
  try {
    const { public_address } = await getFioConfigMethods(fioPlugin).getConnectedPublicAddress!(fioAddress.toLowerCase(), chainCode, tokenCode)
    if (isBareAddress(public_address)) return public_address
  } catch (error) {
    const texts: { [name: string]: string | undefined } = {
      INVALID_FIO_ADDRESS: strings.fio_error_invalid_address,
      FIO_ADDRESS_IS_NOT_EXIST: strings.send_fio_request_error_addr_not_exist,
      FIO_ADDRESS_IS_NOT_LINKED: sprintf(strings.err_address_not_linked_title, tokenCode),
    }
    const text = texts[findFioErrorName(fioPlugin, error) ?? '']
    if (text != null) throw new FioError(text, (error as { labelCode: string }).labelCode)
    throw new Error(strings.fio_connect_wallets_err)
  }
  throw new Error(sprintf(strings.err_address_not_linked_title, tokenCode))
}

/** A FIO address becomes what its owner connected it to for this currency. Any other text stays as it is. */
export async function resolveFioAddress(
  fioPlugin: ZelkCurrencyConfig | undefined,
  text: string,
  wallet: ZelkCurrencyWallet,
  currencyCode: string,
): Promise<{ text: string; fioAddress?: string }> {
  if (fioPlugin == null) return { text }
  const fioAddress = text.trim().toLowerCase()
  try {
    return { text: await checkPubAddress(fioPlugin, fioAddress, wallet.currencyInfo.currencyCode, currencyCode), fioAddress }
  } catch (error) {
    if (error instanceof FioError && error.code === fioPlugin.currencyInfo.defaultSettings?.errorCodes?.INVALID_FIO_ADDRESS) return { text }
    throw error
  }
}

export async function checkIsDomainPublic(fioPlugin: ZelkCurrencyConfig, domain: string): Promise<void> {
  let isPublic: boolean | undefined
  try {
    isPublic = await getFioConfigMethods(fioPlugin).isDomainPublic?.(domain)
  } catch (error) {
    const isMissing = findFioErrorName(fioPlugin, error) === 'FIO_DOMAIN_IS_NOT_EXIST'
    throw new Error(isMissing ? strings.fio_get_reg_info_domain_err_msg : strings.fio_connect_wallets_err)
  }
  if (isPublic !== true) throw new Error(strings.fio_address_register_domain_is_not_public)
}

export async function findWalletByFioAddress(wallets: ZelkCurrencyWallet[] | undefined, fioAddress: string): Promise<ZelkCurrencyWallet | null> {
  for (const wallet of wallets ?? []) {
    const names = await getFioMethods(wallet).getFioAddressNames()
    if (names.some((name) => name.toLowerCase() === fioAddress.toLowerCase())) return wallet
  }
  return null
}

export async function refreshFioNames(wallets: ZelkCurrencyWallet[] = []) {
  const fioAddresses: FioAddress[] = []
  const fioDomains: FioDomain[] = []
  const fioWalletsById: { [walletId: string]: ZelkCurrencyWallet } = {}
  for (const wallet of wallets) {
    const { getFioAddresses, getFioDomains } = getFioMethods(wallet)
    const walletId = wallet.id
    fioWalletsById[walletId] = wallet
    fioAddresses.push(...(await getFioAddresses()).map(({ name, bundledTxs }) => ({ name, bundledTxs, walletId })))
    fioDomains.push(...(await getFioDomains()).map(({ name, expiration, isPublic }) => ({ name, expiration, isPublic, walletId })))
  }
  return { fioAddresses, fioDomains, fioWalletsById }
}
