import type { Network } from './network.types'

export const network: Network = {
  isConnected: async () => navigator.onLine,
  watch(callback) {
    const report = () => callback(navigator.onLine)
    window.addEventListener('online', report)
    window.addEventListener('offline', report)
    return () => {
      window.removeEventListener('online', report)
      window.removeEventListener('offline', report)
    }
  },
}
