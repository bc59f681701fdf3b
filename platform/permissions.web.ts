import type { Permissions } from './permissions.types'

const statuses = { granted: 'granted', prompt: 'denied', denied: 'blocked' } as const

export const permissions: Permissions = {
  async check(permission) {
    if (permission === 'contacts') return 'unavailable' // a browser has no address book
    try {
      return statuses[(await navigator.permissions.query({ name: permission })).state]
    } catch {
      return 'denied' // some browsers don't tell before they are asked
    }
  },
}
