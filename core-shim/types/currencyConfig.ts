import type { ZelkCurrencyInfo } from './currencyInfo'
import type { Json, Watch } from './root'

export interface ZelkCurrencyConfig {
  readonly currencyInfo: ZelkCurrencyInfo
  readonly userSettings?: { disableFetchingServers?: boolean; electrumServers?: string[]; [key: string]: unknown }
  readonly otherMethods?: Partial<ActivationConfigMethods & FioConfigMethods>
  watch: Watch<ZelkCurrencyConfig, 'userSettings'>
  changeUserSettings(settings: Json): Promise<void> // replaces the whole record
  importKey(text: string): Promise<unknown> // resolves when the text can be imported
}

export interface ActivationConfigMethods {
  // eos, telos, hedera
  getActivationSupportedCurrencies(): Promise<{ result: { [currencyCode: string]: boolean } }>
  getActivationCost(currencyCode: string): Promise<string> // in whole coins
  validateAccount(name: string): Promise<{ result: 'AccountAvailable' }> // otherwise rejects
}

export interface FioConfigMethods {
  // failures may carry `labelCode`
  isFioAddressValid(text: string): Promise<boolean>
  doesAccountExist(name: string): Promise<boolean>
  isDomainPublic(domain: string): Promise<boolean>
  getConnectedPublicAddress(fioAddress: string, chainCode: string, tokenCode: string): Promise<{ public_address: string }>
  getDomains(referralCode: string): Promise<Array<{ domain: string; free: boolean }>>
  validateAccount(name: string, isDomain?: boolean): Promise<boolean> // true: free to register; rejects a bad name
  buyAddressRequest(
    request: { address: string; referralCode: string; publicKey: string },
    isFree?: boolean,
  ): Promise<{
    success?: { charge: { pricing: { [key: string]: { amount: string; currency: string } }; addresses: { [key: string]: string } } }
    // A second free address on one domain: 'ONE_FREE_ADDRESS_PER_DOMAIN_ERROR' with code 400
    error?: string
    errorCode?: string
    code?: number
  }>
  getStakeEstReturn?(amount: string): Promise<number> // yearly percent
}
