/*
 * Turns the currency infos of an account's plug-ins into wallets on offer. The listing sorts the
 * infos, filters them and only then maps them to offers, where bitcoin becomes two. The lookup by
 * code takes the first matching info and skips all those steps. Activation codes and sorting
 * places are worked out once, when the module loads.
 */
import { WALLET_TYPE_ORDER } from './constants'
import { getCurrencyIcon } from './getCurrencyIcon'
import { SPECIAL_CURRENCY_INFO } from './specialCurrencyInfo'
import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkCurrencyInfo } from '../../core-shim/types/currencyInfo'

/** A wallet that the user can create. */
export interface CreateWalletType {
  currencyName: string
  walletType: string
  currencyCode: string
  symbolImage: string
  symbolImageDarkMono: string
}

type Currencies = Pick<ZelkAccount, 'currencyConfig'>

/**
 * An empty array vanishes in flatMap, so only the chain codes of entries that need an activation
 * remain. They are compared with upper-case currency codes.
 */
const activationCodes = Object.values(SPECIAL_CURRENCY_INFO).flatMap((info) => (info.isAccountActivationRequired ? info.chainCode : []))
const places = new Map(WALLET_TYPE_ORDER.map((walletType, place) => [walletType, place]))
/**
 * Types outside the order share one place behind the last, which leaves their sequence to the
 * names.
 */
const placeOf = ({ walletType }: ZelkCurrencyInfo) => places.get(walletType) ?? WALLET_TYPE_ORDER.length

/**
 * Builds a new array at each call, so callers may sort it in place without touching the account.
 */
export const getCurrencyInfos = (account: Currencies): ZelkCurrencyInfo[] => Object.values(account.currencyConfig ?? {}).map((config) => config.currencyInfo)

/** Sorts the list itself: the well-known ones first, the others by name. */
export const sortCurrencyInfos = (list: ZelkCurrencyInfo[]): ZelkCurrencyInfo[] =>
  list.sort((a, b) => placeOf(a) - placeOf(b) || a.displayName.localeCompare(b.displayName))

export const makeCreateWalletType = ({ currencyCode, displayName, pluginId, walletType }: ZelkCurrencyInfo): CreateWalletType => ({
  currencyName: displayName,
  walletType,
  currencyCode,
  ...getCurrencyIcon(pluginId),
})

/** All that the account's plug-ins can create; `filterActivation` leaves out what needs a paid activation. */
export function getCreateWalletTypes(account: Currencies, filterActivation = false): CreateWalletType[] {
  const isOffered = ({ currencyCode, pluginId }: ZelkCurrencyInfo) =>
    !(filterActivation && activationCodes.includes(currencyCode.toUpperCase())) && !(pluginId === 'fio' && globalThis.isFioDisabled)

  return sortCurrencyInfos(getCurrencyInfos(account))
    .filter(isOffered)
    .flatMap((info) => {
      const offer = makeCreateWalletType(info)
      // flatMap accepts a lone offer as well as a pair. Both bitcoin offers keep the code and
      // icons and differ in name and wallet type.
      if (info.pluginId !== 'bitcoin') return offer
      return [
        { ...offer, currencyName: 'Bitcoin (Segwit)', walletType: 'wallet:bitcoin-bip49' },
        { ...offer, currencyName: 'Bitcoin (no Segwit)', walletType: 'wallet:bitcoin-bip44' },
      ]
    })
}

export function getCreateWalletType(account: Currencies, currencyCode: string): CreateWalletType | null {
  const currencyInfo = getCurrencyInfos(account).find((info) => info.currencyCode === currencyCode.toUpperCase())
  return currencyInfo == null ? null : makeCreateWalletType(currencyInfo)
}
