import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { CustomTokenInfo } from '../../../core-shim/types/wallet'
import { deviceLocale } from '../../../platform/deviceLocale'
import { getCurrencyInfos } from '../../helpers/createWalletTypes'
import { FIAT_CODES_SYMBOLS } from '../../helpers/fiatSymbols'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import type { RootState } from '../../state/rootReducer'
import { getLocalSettings, LOCAL_ACCOUNT_DEFAULTS, LOCAL_ACCOUNT_TYPES, setLocalSettings } from '../../state/settings/localSettings'
import { getSyncedSettings, setDefaultFiatRequest } from '../../state/settings/syncedSettings'
import type { GetState } from '../../state/thunk'
import type { AccountInitData } from '../../state/types/AccountInitData'
import type { DenominationSettings } from '../../state/types/settings'
import type { MostRecentWallet } from '../../state/types/wallets'

/** All that the first scene needs to know of an account. */
export async function readInitData(account: ZelkAccount, getState: GetState): Promise<AccountInitData> {
  const [synced, loaded, pinLoginEnabled] = await Promise.all([
    getSyncedSettings(account),
    getLocalSettings(account),
    getState().core.context.pinLoginEnabled(account.username),
  ])
  const { finalSettings: local, isOverwriteNeeded } = mergeSettings(loaded, LOCAL_ACCOUNT_DEFAULTS, LOCAL_ACCOUNT_TYPES)
  if (isOverwriteNeeded) setLocalSettings(account, local).catch((error) => console.log('Failed to repair the settings', String(error)))

  if (account.newAccount) {
    const [currency = ''] = deviceLocale.currencies
    const defaultFiat = currency in FIAT_CODES_SYMBOLS ? currency : 'USD'
    Object.assign(synced, { defaultFiat, defaultIsoFiat: `iso:${defaultFiat}` })
    setDefaultFiatRequest(account, defaultFiat).catch((error) => console.log('Failed to save the currency', String(error)))
  }

  const { activeWalletIds, archivedWalletIds } = account
  const { currencyCode, id: walletId } = findSelection(account, synced.mostRecentWallets, getState())
  const denominationSettings = mergeDenominations(getState().ui.settings.denominationSettings, synced.denominationSettings)
  return { ...synced, ...local, account, activeWalletIds, archivedWalletIds, walletId, currencyCode, pinLoginEnabled, denominationSettings }
}

/** The last selection that is still there, or the first wallet. */
function findSelection(account: ZelkAccount, mostRecentWallets: MostRecentWallet[], { ui }: RootState): MostRecentWallet {
  const { activeWalletIds, allKeys } = account
  const typeOf = (walletId: string) => allKeys.find(({ id }) => id === walletId)?.type
  const isUsable = ({ id }: MostRecentWallet) =>
    activeWalletIds.includes(id) &&
    (!getSpecialCurrencyInfo(typeOf(id)).isAccountActivationRequired || ui.wallets.byId[id]?.receiveAddress.publicAddress !== '')

  const [first = ''] = activeWalletIds
  const currencyInfo = getCurrencyInfos(account).find(({ walletType }) => walletType === typeOf(first))
  return mostRecentWallets.find(isUsable) ?? { id: first, currencyCode: currencyInfo?.currencyCode ?? '' }
}

/** Like a JSON value's type: null and what's missing have none. */
const typeOf = (value: unknown) => (value === null ? 'undefined' : typeof value)

/** What was loaded, repaired: whatever has the wrong type takes its default, and unknown keys go. */
function mergeSettings<Settings extends object>(
  loaded: Partial<Settings>,
  defaults: Settings,
  types: { [key in keyof Settings]: string },
  account?: ZelkAccount,
): { finalSettings: Settings; isOverwriteNeeded: boolean; isDefaultTypeIncorrect: boolean } {
  const finalSettings = { ...defaults }
  let isOverwriteNeeded = false
  let isDefaultTypeIncorrect = false

  for (const key of Object.keys(defaults) as Array<keyof Settings & string>) {
    const type = types[key]
    const fallback = defaults[key]
    const value = loaded[key]
    if (typeOf(fallback) !== type) {
      console.error(`MismatchedDefaultSettingType key: ${key} with defaultSettingType: ${typeOf(fallback)} and necessary type: ${type}`)
      isDefaultTypeIncorrect = true
    }
    if (typeOf(value) === type) {
      finalSettings[key] = value as Settings[typeof key]
    } else {
      console.warn(`Settings overwrite was needed for: ${key} with loaded value: ${value}, but needed type: ${type} so replace with: ${fallback}`)
      isOverwriteNeeded = true
    }
  }

  if (account != null && 'customTokens' in finalSettings) {
    const coins = new Set(getCurrencyInfos(account).map((info) => info.currencyCode))
    const customTokens = (finalSettings.customTokens as CustomTokenInfo[]).filter((token) => !coins.has(token.currencyCode))
    Object.assign(finalSettings, { customTokens })
  }
  return { finalSettings, isOverwriteNeeded, isDefaultTypeIncorrect }
}

/** The unit of every currency and built-in token: the user's choice where the currency still exists. */
export function mergeDenominations(defaults: DenominationSettings, choices: DenominationSettings): DenominationSettings {
  const merge = ([pluginId, units]: [string, DenominationSettings[string]]) => [
    pluginId,
    Object.fromEntries(Object.entries(units).map(([code, unit]) => [code, choose(unit, choices[pluginId]?.[code])])),
  ]
  return Object.fromEntries(Object.entries(defaults).map(merge))
}

/** No choice takes the symbol of another unit: 1000 mBTC would read "₿ 1000". */
const choose = (unit: ZelkDenomination, choice?: ZelkDenomination): ZelkDenomination => (choice?.name === unit.name ? { ...unit, ...choice } : (choice ?? unit))
