/*
 * Gives an account one watchable config for each swap provider that the app loads, keyed by plugin
 * id. A change is written through the settings, which get show as the callback that puts the saved
 * result into the live config; refresh runs the configs through the same show. Closing ends the
 * watching.
 */
import { swapInfos } from './providers'
import type { Json } from '../../core-shim/types/root'
import type { ZelkSwapConfig } from '../../core-shim/types/swap'
import type { PluginSettings } from '../account/openPluginSettings'
import { makeWatchable } from '../watchable'

export interface SwapSettings {
  enabled?: boolean
  userSettings?: Json
}

interface Setup {
  pluginIds: string[] // those that the app loads
  settings: PluginSettings<SwapSettings>
  onError(error: Error): void
}

/** An account's view of the swap providers. Each is on until the user turns it off. */
export function makeSwapConfigs({ pluginIds, settings, onError }: Setup) {
  const configs = swapInfos
    .filter(({ pluginId }) => pluginIds.includes(pluginId))
    .map((swapInfo) => {
      const { pluginId } = swapInfo
      const live = makeWatchable(onError)
      // Defaults fill in only what is undefined: with nothing saved a provider is on, while a
      // saved false stays false.
      const read = ({ enabled = true, userSettings }: SwapSettings = {}) => ({ enabled, userSettings })
      const show = (saved?: SwapSettings) => live.change(config, read(saved))
      // Merged over the old settings, so that turning a provider off keeps its userSettings.
      const change = (fields: SwapSettings) => settings.change(pluginId, (old) => ({ ...old, ...fields }), show)
      const config: ZelkSwapConfig = {
        swapInfo,
        ...read(settings.first[pluginId]),
        watch: live.watch,
        changeEnabled: (enabled) => change({ enabled }),
        changeUserSettings: (userSettings) => change({ userSettings }),
      }
      return { pluginId, config, live, show }
    })

  return {
    swapConfig: Object.fromEntries(configs.map(({ pluginId, config }) => [pluginId, config])) as { [pluginId: string]: ZelkSwapConfig },
    refresh: async () => await settings.refresh((all) => configs.forEach(({ pluginId, show }) => show(all[pluginId]))),
    close: () => configs.forEach(({ live }) => live.close()),
  }
}
