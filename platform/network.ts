import NetInfo from '@react-native-community/netinfo'

import type { Network } from './network.types'

// or iPhones ask a foreign server every minute whether it can be reached
NetInfo.configure({ reachabilityShouldRun: () => false })

export const network: Network = {
  isConnected: async () => (await NetInfo.fetch()).isConnected ?? false,
  watch(callback) {
    let last: boolean | undefined
    // Systems also report what stayed as it was, such as a better signal.
    return NetInfo.addEventListener((state) => {
      const isConnected = state.isConnected ?? false
      if (last != null && isConnected !== last) callback(isConnected)
      last = isConnected
    })
  },
}
