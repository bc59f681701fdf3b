/**
 * Describes the messages and plugin preferences that a referral brings, each with its start and
 * duration. The device's referral and each promotion carry their own lists. An account's tweaks
 * lie in ReferralCache instead, apart from the AccountReferral that records what was hidden or
 * ignored.
 */
interface Tweak {
  startDate?: Date
  durationDays: number
}

export interface MessageTweak extends Tweak {
  message: string
  uri?: string
  iconUri?: string
}

export interface PluginTweak extends Tweak {
  pluginId: string
  preferredFiat?: boolean
  preferredSwap?: boolean
  promoCode?: string
  promoMessage?: string
  disabled: boolean
}

/** Where a message or a preference comes from. */
export type TweakSource = { type: 'settings' } | { type: 'account' } | { type: 'promotion'; installerId: string }

export interface DeviceReferral {
  installerId?: string
  currencyCodes?: string[]
  messages: MessageTweak[]
  plugins: PluginTweak[]
}

export interface Promotion {
  installerId: string
  hiddenMessages: { [messageId: string]: boolean }
  messages: MessageTweak[]
  plugins: PluginTweak[]
}

export interface AccountReferral {
  /**
   * JSON turns a Date into text, so code that stores this must rebuild it on reading.
   */
  creationDate?: Date
  installerId?: string
  currencyCodes?: string[]
  promotions: Promotion[]
  ignoreAccountSwap: boolean
  hiddenAccountMessages: { [messageId: string]: boolean }
}

export interface ReferralCache {
  accountMessages: MessageTweak[]
  accountPlugins: PluginTweak[]
}
