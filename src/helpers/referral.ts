/*
 * Settles what referral data means for the app at a given moment: one message to show and one set
 * of plug-in preferences. Both choices drop tweaks that aren't running, and both take the
 * promotions as ordered from oldest to newest. Messages are searched from the newest source
 * backwards and the first hit ends the search, whereas preferences are applied from the oldest
 * forwards, so that later ones overwrite.
 */
import { MILLISECONDS_PER_DAY } from './dates'
import type { AccountReferral, MessageTweak, PluginTweak, TweakSource } from '../state/types/referral'

export interface MessageChoice {
  message: MessageTweak
  messageId: string
  messageSource: TweakSource
}

export interface PluginPreferences {
  preferredSwapPluginId?: string
  disabled: { [pluginId: string]: true }
  promoCodes: { [pluginId: string]: string }
  promoMessages: { [pluginId: string]: string }
  swapSource: TweakSource
}

type Tweak = MessageTweak | PluginTweak

/** What has no start of its own starts at the date. */
export const lockStartDates = <Kind extends Tweak>(tweaks: Kind[], startDate: Date): Kind[] =>
  tweaks.map((tweak) => (tweak.startDate == null ? { ...tweak, startDate } : tweak))

function isActive({ durationDays, startDate }: Tweak, now: Date): boolean {
  const start = (startDate ?? now).valueOf()
  // The start belongs to the time and the end doesn't: one day from midnight is over at the next
  // midnight. A tweak without a start counts as starting now.
  return start <= now.valueOf() && now.valueOf() < start + durationDays * MILLISECONDS_PER_DAY
}

/** Under this name a closed message is remembered. */
const getMessageId = ({ durationDays, startDate }: MessageTweak): string =>
  durationDays.toFixed(2) + (startDate == null ? '' : ` ${startDate.toISOString().replace(/\.\d+/, '')}`)

/** The one message to show: of the newest promotion that has one, or the account's own. */
export function bestOfMessages(accountMessages: MessageTweak[], accountReferral: AccountReferral, now = new Date()): MessageChoice | undefined {
  const sources: Array<{ messages: MessageTweak[]; hidden: { [messageId: string]: boolean }; messageSource: TweakSource }> = [
    { messages: accountMessages, hidden: accountReferral.hiddenAccountMessages, messageSource: { type: 'account' } },
    ...accountReferral.promotions.map(({ hiddenMessages: hidden, installerId, messages }) => ({
      messages,
      hidden,
      messageSource: { type: 'promotion' as const, installerId },
    })),
  ]
  for (const { messages, hidden, messageSource } of sources.reverse()) {
    // Within a source the place in the list decides, not the start date.
    const message = messages.findLast((candidate) => isActive(candidate, now) && !hidden[getMessageId(candidate)])
    if (message != null) return { message, messageId: getMessageId(message), messageSource }
  }
}

/** What the user, the account and its promotions want of the plug-ins. Promotions have the last word, the newest above all. */
export function bestOfPlugins(
  accountPlugins: PluginTweak[],
  accountReferral: AccountReferral,
  preferredSwapPluginId?: string,
  now = new Date(),
): PluginPreferences {
  const result: PluginPreferences = { preferredSwapPluginId, disabled: {}, promoCodes: {}, promoMessages: {}, swapSource: { type: 'settings' } }

  // ignoreSwap holds back the swap provider alone; disabling, codes and messages still apply.
  function apply(tweaks: PluginTweak[], swapSource: TweakSource, ignoreSwap = false) {
    for (const tweak of tweaks.filter((candidate) => isActive(candidate, now))) {
      const { disabled, pluginId, preferredSwap, promoCode, promoMessage } = tweak
      if (preferredSwap && !ignoreSwap) Object.assign(result, { preferredSwapPluginId: pluginId, swapSource })
      // Only ever set, so a later tweak can't enable a plug-in again.
      if (disabled) result.disabled[pluginId] = true
      if (promoCode != null) result.promoCodes[pluginId] = promoCode
      if (promoMessage != null) result.promoMessages[pluginId] = promoMessage
    }
  }
  apply(accountPlugins, { type: 'account' }, accountReferral.ignoreAccountSwap)
  // Must run before the promotions, which bring their own source if they name a provider.
  if (result.preferredSwapPluginId == null) result.swapSource = { type: 'account' }
  for (const { installerId, plugins } of accountReferral.promotions) apply(plugins, { type: 'promotion', installerId })
  return result
}
