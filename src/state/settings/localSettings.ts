import { makeSettingsFile } from './makeSettingsFile'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { LocalAccountSettings, SpendingLimits, StoredPasswordReminder, StoredSpendingLimits } from '../types/settings'

const makeDefaults = (): LocalAccountSettings => ({
  developerModeOn: false,
  passwordReminder: {
    needsPasswordCheck: false,
    lastPasswordUseDate: 0,
    passwordUseCount: 0,
    nonPasswordLoginsCount: 0,
    nonPasswordDaysLimit: 4,
    nonPasswordLoginsLimit: 4,
  },
  isAccountBalanceVisible: true,
  spendingLimits: { transaction: { amount: 0, isEnabled: false } },
})

export const LOCAL_ACCOUNT_DEFAULTS = makeDefaults()
export const LOCAL_ACCOUNT_TYPES = { developerModeOn: 'boolean', passwordReminder: 'object', isAccountBalanceVisible: 'boolean', spendingLimits: 'object' }

/** The settings of the account on this device alone. */
const file = makeSettingsFile<LocalAccountSettings>({
  fileName: 'Settings.json',
  getStore: (account) => account.localFileStore,
  parse: (json) => ({ ...makeDefaults(), ...json }),
})

export const getLocalSettings = (account: ZelkAccount): Promise<LocalAccountSettings> => file.get(account)
export const setLocalSettings = (account: ZelkAccount, settings: LocalAccountSettings): Promise<void> => file.set(account, settings)

const write = (account: ZelkAccount, changes: Partial<LocalAccountSettings>) => file.change(account, (settings) => ({ ...settings, ...changes }))

export const setPasswordReminderRequest = (account: ZelkAccount, passwordReminder: StoredPasswordReminder) => write(account, { passwordReminder })
export const setAccountBalanceVisibility = (account: ZelkAccount, isAccountBalanceVisible: boolean) => write(account, { isAccountBalanceVisible })
export const setDeveloperModeOn = (account: ZelkAccount, developerModeOn: boolean) => write(account, { developerModeOn })
export const findSpendingLimits = async (account: ZelkAccount): Promise<StoredSpendingLimits | undefined> => (await file.find(account))?.spendingLimits
export const setSpendingLimits = (account: ZelkAccount, spendingLimits: SpendingLimits) => write(account, { spendingLimits })
export async function changeSpendingLimits(account: ZelkAccount, getChanged: (limits: StoredSpendingLimits) => SpendingLimits): Promise<StoredSpendingLimits> {
  const settings = await file.change(account, (old) => ({ ...old, spendingLimits: getChanged(old.spendingLimits) }))
  return settings.spendingLimits
}
