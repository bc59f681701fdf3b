import { makeNetworkControl } from '../network/makeNetworkControl'
import type { Network } from '../network/Network'

/** Browser tests find the outside world here. */
export function showControl(network: Network) {
  Object.assign(globalThis, { zelkTestControl: makeNetworkControl(network) })
}
