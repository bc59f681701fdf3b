/*
 * Puts a service object into GlobalAnalytics, where logEvent looks for it. Until the device id has
 * arrived, or when the build is not set up for it, that place is left as it was.
 */
import { deviceInfo } from '../../../platform/deviceInfo'
import { GlobalAnalytics } from '../../../ui-kit/GlobalAnalytics'
import { EnvConfig } from '../../helpers/EnvConfig'
import { servers } from '../../helpers/servers'

/** Opens the service that counts events under this device's id, when the build has one. */
export async function startAnalytics(): Promise<void> {
  if (!EnvConfig.USE_FIREBASE || servers.analytics === '') return
  const userId = await deviceInfo.getUniqueId()
  GlobalAnalytics.service = {
    async logEvent(name, parameters = {}) {
      const body = JSON.stringify({ name, parameters, userId })
      const options = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body }
      // A failed request ends as a warning, so callers that await this do not fail with it.
      await fetch(`${servers.analytics}/events`, options).catch((error) => console.warn('Failed to log an event', String(error)))
    },
  }
}
