import { EnvConfig } from './EnvConfig'

// Browser tests find all of them where the page itself comes from.
const testServer = process.env.EXPO_PUBLIC_TEST === '1' && globalThis.location != null ? `${globalThis.location.origin}/servers` : ''
const addressOf = (address = testServer) => address.replace(/\/+$/, '')

/** The app's own servers. An empty address: what needs that server rests. */
export const servers = {
  analytics: addressOf(EnvConfig.ANALYTICS_SERVER),
  notifications: addressOf(EnvConfig.NOTIFICATION_SERVER),
  rateHistory: addressOf(EnvConfig.RATE_HISTORY_SERVER),
  utility: addressOf(EnvConfig.UTILITY_SERVER),
}
