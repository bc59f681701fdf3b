import type { PasswordRecoveryRemindersShown, SyncedAccountSettings } from '../types/settings'

export const PASSWORD_RECOVERY_REMINDERS_SHOWN: PasswordRecoveryRemindersShown = { 20: false, 200: false, 2000: false, 20000: false, 200000: false }

/** Apart from their validator, which is too large for the way to the first screen. */
export const SYNCED_ACCOUNT_DEFAULTS: SyncedAccountSettings = {
  autoLogoutTimeInSeconds: 3600,
  defaultFiat: 'USD',
  defaultIsoFiat: 'iso:USD',
  preferredSwapPluginId: '',
  countryCode: '',
  customTokens: [],
  mostRecentWallets: [],
  passwordRecoveryRemindersShown: PASSWORD_RECOVERY_REMINDERS_SHOWN,
  walletsSort: 'default',
  denominationSettings: {},
}
