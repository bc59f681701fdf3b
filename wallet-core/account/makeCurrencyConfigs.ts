import type { ZelkCurrencyConfig } from '../../core-shim/types/currencyConfig'
import type { Json } from '../../core-shim/types/root'
import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'
import type { CoreIo } from '../io'
import type { Network } from '../network/Network'
import type { SealedFiles } from '../storage/SealedFiles'
import { makeConfigMethods } from '../wallets/makeConfigMethods'
import { makeWatchable } from '../watchable'

const place = 'pluginSettings'
type Settings = { [pluginId: string]: Json }

interface Setup {
  plugins: CurrencyPlugin[]
  network: Network
  files: SealedFiles
  withLock: CoreIo['withLock']
  lock: string
  onChange(): void // told to other copies of the app
  onError(error: Error): void
}

/** An account's view of the currencies: what they are and how the user set them. */
export async function makeCurrencyConfigs({ plugins, network, files, withLock, lock, onChange, onError }: Setup) {
  const read = async (): Promise<Settings> => JSON.parse((await files.read(place)) ?? '{}')
  const first = await read()

  const configs = plugins.map((plugin) => {
    const { pluginId, currencyInfo } = plugin
    const live = makeWatchable(onError)
    const config: ZelkCurrencyConfig = {
      currencyInfo,
      userSettings: first[pluginId],
      otherMethods: makeConfigMethods(plugin, network),
      watch: live.watch,
      async changeUserSettings(userSettings) {
        await withLock(lock, async () => {
          await files.write(place, JSON.stringify({ ...(await read()), [pluginId]: userSettings }))
          live.change(config, { userSettings })
        })
        onChange()
      },
      importKey: (text) => plugin.checkImport(text),
    }
    return { pluginId, config, live }
  })

  return {
    currencyConfig: Object.fromEntries(configs.map(({ pluginId, config }) => [pluginId, config])) as { [pluginId: string]: ZelkCurrencyConfig },
    refresh: async () =>
      await withLock(lock, async () => {
        const settings = await read()
        for (const { pluginId, config, live } of configs) live.change(config, { userSettings: settings[pluginId] })
      }),
    close: () => configs.forEach(({ live }) => live.close()),
  }
}
