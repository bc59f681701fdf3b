import type { PluginSettings } from './openPluginSettings'
import type { ZelkCurrencyConfig } from '../../core-shim/types/currencyConfig'
import type { Json } from '../../core-shim/types/root'
import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'
import type { CoreIo } from '../io'
import type { Network } from '../network/Network'
import { makeConfigMethods } from '../wallets/makeConfigMethods'
import { makeWatchable } from '../watchable'

interface Setup {
  plugins: CurrencyPlugin[]
  network: Network
  io: CoreIo
  accountId: string
  settings: PluginSettings<Json>
  onError(error: Error): void
}

/** An account's view of the currencies: what they are and how the user set them. */
export function makeCurrencyConfigs({ plugins, network, io, accountId, settings, onError }: Setup) {
  const configs = plugins.map((plugin) => {
    const { pluginId, currencyInfo } = plugin
    const live = makeWatchable(onError)
    const config: ZelkCurrencyConfig = {
      currencyInfo,
      userSettings: settings.first[pluginId],
      otherMethods: makeConfigMethods(plugin, network, io, accountId),
      watch: live.watch,
      changeUserSettings: (userSettings) =>
        settings.change(
          pluginId,
          () => userSettings,
          () => live.change(config, { userSettings }),
        ),
      importKey: (text) => plugin.checkImport(text),
    }
    return { pluginId, config, live }
  })

  return {
    currencyConfig: Object.fromEntries(configs.map(({ pluginId, config }) => [pluginId, config])) as { [pluginId: string]: ZelkCurrencyConfig },
    refresh: async () =>
      await settings.refresh((all) => {
        for (const { pluginId, config, live } of configs) live.change(config, { userSettings: all[pluginId] })
      }),
    close: () => configs.forEach(({ live }) => live.close()),
  }
}
