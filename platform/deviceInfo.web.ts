import { expo } from '../app.json'
import type { DeviceInfo } from './deviceInfo.types'
import { textStore } from './textStore'

const browser = /(Firefox|Edg|Chrome|Safari)\/(\S+)/.exec(navigator.userAgent)

export const deviceInfo: DeviceInfo = {
  brand: 'Browser',
  model: browser?.[1] ?? '',
  systemName: 'Web',
  systemVersion: browser?.[2] ?? '',
  appVersion: expo.version,
  buildNumber: expo.version,
  async getUniqueId() {
    const known = await textStore.read('deviceId')
    if (known != null) return known
    const made = crypto.randomUUID()
    await textStore.write('deviceId', made)
    return made
  },
  getUserAgent: async () => navigator.userAgent,
}
