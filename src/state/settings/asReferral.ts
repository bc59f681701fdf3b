import * as z from 'zod/mini'

import type { AccountReferral, DeviceReferral, ReferralCache } from '../types/referral'

const asDate = z.pipe(
  z.string().check(z.refine((text) => !Number.isNaN(Date.parse(text)))),
  z.transform((text) => new Date(text)),
)
const tweak = { startDate: z.optional(asDate), durationDays: z.number() }
const asMessages = z._default(z.array(z.object({ ...tweak, message: z.string(), uri: z.optional(z.string()), iconUri: z.optional(z.string()) })), () => [])
const asPlugins = z._default(
  z.array(
    z.object({
      ...tweak,
      pluginId: z.string(),
      preferredFiat: z.optional(z.boolean()),
      preferredSwap: z.optional(z.boolean()),
      promoCode: z.optional(z.string()),
      promoMessage: z.optional(z.string()),
      disabled: z._default(z.boolean(), false),
    }),
  ),
  () => [],
)
const asHidden = z._default(z.record(z.string(), z.boolean()), () => ({}))

/** Messages and preferences as the server sends them. */
export const asTweaks = z.object({ messages: asMessages, plugins: asPlugins })

const asCode = z.string().check(z.toUpperCase())
const codes = { currencyCode: z.optional(asCode), currencyCodes: z.optional(z.array(asCode)) }

/** Older records name a single currency. */
const joinCodes = <Record extends { currencyCode?: string; currencyCodes?: string[] }>({ currencyCode, currencyCodes, ...record }: Record) => ({
  ...record,
  currencyCodes: currencyCodes ?? (currencyCode == null ? undefined : [currencyCode]),
})

export const asDeviceReferral: z.ZodMiniType<DeviceReferral> = z.pipe(
  z.object({ installerId: z.optional(z.string()), ...codes, messages: asMessages, plugins: asPlugins }),
  z.transform(joinCodes),
)

export const asAccountReferral: z.ZodMiniType<AccountReferral> = z.pipe(
  z.object({
    creationDate: z.optional(asDate),
    installerId: z.optional(z.string()),
    ...codes,
    promotions: z._default(z.array(z.object({ installerId: z.string(), hiddenMessages: asHidden, messages: asMessages, plugins: asPlugins })), () => []),
    ignoreAccountSwap: z._default(z.boolean(), false),
    hiddenAccountMessages: asHidden,
  }),
  z.transform(joinCodes),
)

export const asReferralCache: z.ZodMiniType<ReferralCache> = z.object({ accountMessages: asMessages, accountPlugins: asPlugins })
