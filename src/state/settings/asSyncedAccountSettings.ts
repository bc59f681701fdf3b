import * as z from 'zod/mini'

import { PASSWORD_RECOVERY_REMINDERS_SHOWN, SYNCED_ACCOUNT_DEFAULTS as defaults } from './syncedAccountDefaults'
import { currencyPlugins } from '../../helpers/currencyPlugins'
import type { DenominationSettings, SyncedAccountSettings } from '../types/settings'
import { asCustomTokenInfo, asMostRecentWallet } from '../wallets/validators'

export const asSortOption = z.enum(['default', 'name', 'currencyCode', 'currencyName', 'highest', 'lowest'])
export const asCurrencyCodeDenom = z.object({ name: z.string(), multiplier: z.string(), symbol: z.optional(z.string()) })

/** One bad unit costs its currency the choice, not the account all its settings. */
const asDenominations = z.pipe(
  z.record(z.string(), z.unknown()),
  z.transform((entries) =>
    Object.fromEntries(
      Object.entries(entries).flatMap(([currencyCode, entry]) => {
        const { data } = asCurrencyCodeDenom.safeParse(entry)
        return data == null ? [] : [[currencyCode, data]]
      }),
    ),
  ),
)
const asDenominationSettings: z.ZodMiniType<DenominationSettings> = z.object(
  Object.fromEntries(Object.keys(currencyPlugins).map((pluginId) => [pluginId, z._default(asDenominations, () => ({}))])),
)

export const asSyncedAccountSettings: z.ZodMiniType<SyncedAccountSettings> = z.object({
  autoLogoutTimeInSeconds: z._default(z.number(), defaults.autoLogoutTimeInSeconds),
  defaultFiat: z._default(z.string(), defaults.defaultFiat),
  defaultIsoFiat: z._default(z.string(), defaults.defaultIsoFiat),
  preferredSwapPluginId: z._default(z.string(), ''),
  countryCode: z._default(z.string(), defaults.countryCode),
  customTokens: z._default(z.array(asCustomTokenInfo), () => []),
  mostRecentWallets: z._default(z.array(asMostRecentWallet), () => []),
  passwordRecoveryRemindersShown: z._default(
    z.object({ 20: z.boolean(), 200: z.boolean(), 2000: z.boolean(), 20000: z.boolean(), 200000: z.boolean() }),
    () => ({ ...PASSWORD_RECOVERY_REMINDERS_SHOWN }),
  ),
  walletsSort: z._default(asSortOption, defaults.walletsSort),
  denominationSettings: z._default(asDenominationSettings, () => ({})),
} satisfies Record<keyof SyncedAccountSettings, unknown>)
