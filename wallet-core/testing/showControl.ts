import type { ZelkCoreRoot } from '../../core-shim/types/root'
import { currencyPlugins } from '../currencies/plugins'
import { makeNetworkControl } from '../network/makeNetworkControl'
import type { Network } from '../network/Network'

export type TestControl = ReturnType<typeof makeTestControl>

function makeTestControl(network: Network, root: ZelkCoreRoot) {
  const plugins = Object.fromEntries(Object.keys(currencyPlugins).map((pluginId) => [pluginId, true]))
  const options = { appId: '', deviceDescription: '', logSettings: { defaultLogLevel: 'warn', sources: {} }, plugins }
  async function makeContext() {
    const context = await root.makeZelkContext({}, {}, { onLog: ({ message }) => console.log(message) }, [], options)
    const { createAccount } = context
    const signUp: typeof createAccount = async (...credentials) => {
      const account = await createAccount(...credentials)
      // as the app's sign-up does, or the first login would ask about two-factor protection
      await account.dataStore.setItem('app.zelk.login', 'createdAt', String(Date.now()))
      return account
    }
    return Object.assign(context, { createAccount: signUp })
  }
  return { ...makeNetworkControl(network), makeContext }
}

/** Browser tests find the outside world here, and a way to run the core without the app. */
export const showControl = (network: Network, root: ZelkCoreRoot) => Object.assign(globalThis, { zelkTestControl: makeTestControl(network, root) })
