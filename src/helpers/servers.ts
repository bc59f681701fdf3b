import { EnvConfig } from './EnvConfig'

// Local builds and browser tests have one place for all of them.
const addressOf = (address = process.env.EXPO_PUBLIC_SERVERS ?? '') => address.replace(/\/+$/, '')

/** The app's own servers. An empty address: what needs that server rests. */
export const servers = {
  analytics: addressOf(EnvConfig.ANALYTICS_SERVER),
  naming: addressOf(EnvConfig.NAMING_SERVER),
  notifications: addressOf(EnvConfig.NOTIFICATION_SERVER),
  rateHistory: addressOf(EnvConfig.RATE_HISTORY_SERVER),
  reports: addressOf(EnvConfig.REPORT_SERVER),
  utility: addressOf(EnvConfig.UTILITY_SERVER),
}
