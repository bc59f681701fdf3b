/*
 * Reads and changes the account's synced settings file. The setters don't take settings from their
 * caller: each passes a function that is run on the settings as the file holds them at that
 * moment, so two setters started together both keep their change. The helpers that build the new
 * settings copy and never mutate what they are given.
 */
import { asSyncedAccountSettings } from './asSyncedAccountSettings'
import { makeSettingsFile } from './makeSettingsFile'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { PasswordRecoveryRemindersShown, SortOption, SyncedAccountSettings } from '../types/settings'
import type { MostRecentWallet } from '../types/wallets'

/** The settings that every device of the account shares. */
const file = makeSettingsFile<SyncedAccountSettings>({
  fileName: 'Settings.json',
  getStore: (account) => account.fileStore,
  // There is no makeDefaults here, so the defaults are what this validator makes of {}: it must go
  // on accepting an empty record.
  parse: (json) => asSyncedAccountSettings.parse(json),
  onFailure: (error) => console.log(String(error)),
})

export const getSyncedSettings = (account: ZelkAccount): Promise<SyncedAccountSettings> => file.get(account)
/**
 * Replaces the whole record, so whatever was saved since the caller read its settings is lost. To
 * change single fields, go through changeSyncedSettings.
 */
export const setSyncedSettings = (account: ZelkAccount, settings: SyncedAccountSettings): Promise<void> => file.set(account, settings)
/** Reads, changes and writes, with no other change in between. */
export const changeSyncedSettings = (
  account: ZelkAccount,
  getChanged: (settings: SyncedAccountSettings) => SyncedAccountSettings,
): Promise<SyncedAccountSettings> => file.change(account, getChanged)

/**
 * The merge is shallow: a nested object in changes replaces the old one whole, so callers spread
 * the old one into it first.
 */
export const updateSettings = (settings: SyncedAccountSettings, changes: Partial<SyncedAccountSettings>): SyncedAccountSettings => ({ ...settings, ...changes })

export const updateCurrencySettings = (
  settings: SyncedAccountSettings,
  pluginId: string,
  currencyCode: string,
  denomination: ZelkDenomination,
): SyncedAccountSettings => {
  // Spreading undefined adds nothing, so a plugin's first denomination needs no special case. With
  // { bitcoin: { BTC: a } } saved, setting ETH for 'ethereum' gives { bitcoin: { BTC: a },
  // ethereum: { ETH: b } }.
  const denominations = { ...settings.denominationSettings[pluginId], [currencyCode]: denomination }
  return updateSettings(settings, { denominationSettings: { ...settings.denominationSettings, [pluginId]: denominations } })
}

const write = (account: ZelkAccount, changes: Partial<SyncedAccountSettings>) => changeSyncedSettings(account, (settings) => updateSettings(settings, changes))

export const setAutoLogoutTimeInSecondsRequest = (account: ZelkAccount, autoLogoutTimeInSeconds: number) => write(account, { autoLogoutTimeInSeconds })
/**
 * Both fields go out in one write so that they can't disagree: 'EUR' also saves 'iso:EUR'.
 */
export const setDefaultFiatRequest = (account: ZelkAccount, defaultFiat: string) => write(account, { defaultFiat, defaultIsoFiat: `iso:${defaultFiat}` })
export const setPreferredSwapPluginId = (account: ZelkAccount, preferredSwapPluginId = '') => write(account, { preferredSwapPluginId })
export const setMostRecentWalletsSelected = (account: ZelkAccount, mostRecentWallets: MostRecentWallet[]) => write(account, { mostRecentWallets })
export const setWalletsSort = (account: ZelkAccount, walletsSort: SortOption) => write(account, { walletsSort })

export const setDenominationKeyRequest = (account: ZelkAccount, pluginId: string, currencyCode: string, denomination: ZelkDenomination) =>
  changeSyncedSettings(account, (settings) => updateCurrencySettings(settings, pluginId, currencyCode, denomination))

/**
 * Only ever turns a reminder to true and keeps the others: threshold 200 on { 20: true, 200: false
 * } leaves both true.
 */
export const setPasswordRecoveryRemindersAsync = (account: ZelkAccount, threshold: keyof PasswordRecoveryRemindersShown) =>
  changeSyncedSettings(account, (settings) =>
    updateSettings(settings, { passwordRecoveryRemindersShown: { ...settings.passwordRecoveryRemindersShown, [threshold]: true } }),
  )
