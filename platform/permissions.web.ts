import type { Permissions } from './permissions.types'

const statuses = { granted: 'granted', prompt: 'denied', denied: 'blocked' } as const

const requestLocation = () =>
  new Promise<'granted' | 'blocked' | 'unavailable'>((resolve) =>
    navigator.geolocation.getCurrentPosition(
      () => resolve('granted'),
      // whoever allows it may still have no position at hand
      ({ code, PERMISSION_DENIED }) => resolve(code === PERMISSION_DENIED ? 'blocked' : 'granted'),
    ),
  )

export const permissions: Permissions = {
  async check(permission) {
    if (permission === 'contacts') return 'unavailable' // a browser has no address book
    try {
      return statuses[(await navigator.permissions.query({ name: permission === 'location' ? 'geolocation' : permission })).state]
    } catch {
      return 'denied' // some browsers don't tell before they are asked
    }
  },
  async request(permission) {
    if (permission === 'location') return await requestLocation()
    if (permission === 'contacts' || navigator.mediaDevices == null) return 'unavailable'
    try {
      const stream = await navigator.mediaDevices.getUserMedia({ video: true })
      for (const track of stream.getTracks()) track.stop()
      return 'granted'
    } catch (error) {
      return error instanceof DOMException && error.name === 'NotAllowedError' ? 'blocked' : 'unavailable'
    }
  },
}
