import { EnvConfig } from './EnvConfig'
import { log } from './logger'
import { deviceInfo } from '../../platform/deviceInfo'

interface Breadcrumb {
  message: string
  metadata: object
  time: Date
}

const maxBreadcrumbs = 25
const breadcrumbs: Breadcrumb[] = []

/** Remembers what happened lately, for the next crash report. */
export function leaveBreadcrumb(message: string, metadata: object): void {
  breadcrumbs.push({ message, metadata, time: new Date() })
  if (breadcrumbs.length > maxBreadcrumbs) breadcrumbs.shift()
}

/** Sends a report when the build names a server for them. Metadata comes in sections. */
export async function reportCrash(error: unknown, metadata: { [section: string]: object } = {}): Promise<void> {
  const { BUGSNAG_API_KEY: apiKey, CRASH_REPORT_SERVER: server } = EnvConfig
  if (server == null) return
  try {
    const deviceId = await deviceInfo.getUniqueId()
    void log(`Bugsnag Device ID: ${deviceId}`)
    const { name, message, stack } = error instanceof Error ? error : new Error(String(error))
    const { appVersion, systemName, systemVersion } = deviceInfo
    await fetch(server, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ apiKey, deviceId, appVersion, systemName, systemVersion, name, message, stack, metadata, breadcrumbs }),
    })
  } catch (failure) {
    void log('Could not send a crash report:', String(failure))
  }
}
