import type { ZelkCoreRoot } from '../../core-shim/types/root'
import { currencyPlugins } from '../currencies/plugins'
import { makeNetworkControl } from '../network/makeNetworkControl'
import type { Network } from '../network/Network'

/** Browser tests find the outside world here, and a way to run the core without the app. */
export function showControl(network: Network, root: ZelkCoreRoot) {
  const plugins = Object.fromEntries(Object.keys(currencyPlugins).map((pluginId) => [pluginId, true]))
  const options = { appId: '', deviceDescription: '', logSettings: { defaultLogLevel: 'warn', sources: {} }, plugins }
  const makeContext = () => root.makeZelkContext({}, {}, { onLog: ({ message }) => console.log(message) }, [], options)
  Object.assign(globalThis, { zelkTestControl: { ...makeNetworkControl(network), makeContext } })
}
