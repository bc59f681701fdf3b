import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkContext } from '../../core-shim/types/context'
import type { ZelkContextOptions, ZelkLogEvent } from '../../core-shim/types/root'
import { makeContext } from '../context/makeContext'
import type { CoreWorld } from '../CoreWorld'
import { currencyPlugins } from '../currencies/plugins'
import type { CoreIo } from '../io'
import { makeCoreWorld } from '../makeCoreWorld'
import { memoryDevice } from './memoryIo'
import { memoryStore } from './memoryStore'
import { makeNetworkControl } from '../network/makeNetworkControl'
import { swapInfos } from '../swaps/providers'

export const testUser = { username: 'alice', password: 'Correct horse 1', pin: '1234' }

export interface TestDevice {
  /** Each context stands for one run of the app. */
  makeContext(options?: Partial<ZelkContextOptions>): Promise<ZelkContext>
  /** A second browser tab, which shares nothing with the first but the device's texts, locks and messages. */
  openTab(): TestDevice
}

/**
 * The core on a device in memory:
 *
 *     const core = makeTestCore()
 *     const { context, account } = await core.signUp()
 *     await core.control.payIn({ pluginId, address, amount })
 *     afterAll(core.close)
 */
export function makeTestCore(store = memoryStore(), parts?: Partial<CoreIo>) {
  const logs: ZelkLogEvent[] = []
  const closers: Array<() => Promise<void>> = []
  const plugins = Object.fromEntries([...Object.keys(currencyPlugins), ...swapInfos.map(({ pluginId }) => pluginId)].map((pluginId) => [pluginId, true]))

  function makeDevice(world: CoreWorld, openTab: () => TestDevice): TestDevice {
    return {
      async makeContext(options) {
        const { context, close } = await makeContext(world, { onLog: (event) => logs.push(event) }, { deviceDescription: 'Test device', plugins, ...options })
        closers.push(close)
        return context
      },
      openTab,
    }
  }

  const openFirst = memoryDevice(store, parts)
  const openFirstTab = (): TestDevice => makeDevice(makeCoreWorld(openFirst()), openFirstTab)
  const world = makeCoreWorld(openFirst())
  const device = makeDevice(world, openFirstTab)

  return {
    ...device,
    /** Everything the core wrote to its log. */
    logs,
    /** What all devices talk to. */
    server: world.server,
    /** Makes blocks, pays in, delays answers, cuts the connection. */
    control: makeNetworkControl(world.network),
    /** Another device of the same people: it knows nobody yet, but reaches the same servers. */
    addDevice(texts = memoryStore()): TestDevice {
      const open = memoryDevice(texts)
      const openTab = (): TestDevice => makeDevice({ ...world, io: open(), shared: openFirst() }, openTab)
      return openTab()
    },
    async signUp(options?: Partial<ZelkContextOptions>): Promise<{ context: ZelkContext; account: ZelkAccount }> {
      const context = await device.makeContext(options)
      return { context, account: await context.createAccount(testUser.username, testUser.password, testUser.pin, { pauseWallets: true }) }
    },
    /** Ends every context, so that no timer outlives the test. */
    close: async () => void (await Promise.all(closers.map((close) => close()))),
  }
}
