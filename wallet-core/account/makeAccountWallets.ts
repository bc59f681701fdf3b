import type { AccountFiles } from './accountFiles'
import type { AccountSetup } from './AccountSetup'
import type { ZelkWalletInfo } from '../../core-shim/types/account'
import type { ZelkCurrencyConfig } from '../../core-shim/types/currencyConfig'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import type { WalletKeys } from '../currencies/keys/makeKeys'
import { overServers } from '../network/overServers'
import { makeFileStore } from '../storage/fileStores'
import { makeWallet } from '../wallets/makeWallet'
import type { WalletSetup } from '../wallets/WalletSetup'

type OpenWallet = Awaited<ReturnType<typeof makeWallet>>

/** What an account says about its wallets. */
export interface WalletLists {
  allKeys: ZelkWalletInfo[]
  activeWalletIds: string[]
  archivedWalletIds: string[]
  currencyWallets: { [walletId: string]: ZelkCurrencyWallet }
}

/** Keeps the wallet objects in step with the account's list. A wallet that was open once stays the same object. */
export function makeAccountWallets(setup: AccountSetup, files: AccountFiles, configs: { [pluginId: string]: ZelkCurrencyConfig }, pauseWallets: boolean) {
  const { world, plugins, deviceDescription, log, onError } = setup
  const open = new Map<string, OpenWallet>()
  const opening = new Map<string, Promise<void>>()
  const broken = new Set<string>()
  const left = new Set<string>()
  let closed = false
  const pluginOf = (type: string) => plugins.find(({ currencyInfo }) => currencyInfo.walletType === type)
  const isWanted = ({ type, archived, deleted }: ZelkWalletInfo) => !archived && !deleted && pluginOf(type) != null

  async function load(info: ZelkWalletInfo, created?: WalletSetup['created']) {
    const plugin = pluginOf(info.type)
    if (plugin == null) throw new Error(`Unknown wallet type: ${info.type}`)
    const { core, app } = files.ofWallet(info.id)
    const wallet = await makeWallet({
      io: world.shared,
      network: overServers(world.network, configs[plugin.pluginId]),
      info,
      plugin,
      files: core,
      fileStore: makeFileStore(app),
      deviceDescription,
      log,
      onError,
      created,
      findKeys: (home) => [...open.values()].find((other) => other.publicWalletInfo.keys.publicKey === home)?.keys as WalletKeys | undefined,
    })
    open.set(info.id, wallet)
    if (closed) wallet.close()
    else if (!pauseWallets) wallet.changePaused(false).catch(onError)
  }

  async function loadOnce(info: ZelkWalletInfo) {
    const task = opening.get(info.id) ?? load(info)
    opening.set(info.id, task)
    try {
      await task
      broken.delete(info.id)
    } catch (error) {
      // The others must still open.
      if (!broken.has(info.id)) onError(error as Error)
      broken.add(info.id)
    } finally {
      opening.delete(info.id)
    }
  }

  return {
    get: (walletId: string) => open.get(walletId),
    create: load,
    list(allKeys: ZelkWalletInfo[]): WalletLists {
      const sorted = [...allKeys].sort((a, b) => a.sortIndex - b.sortIndex)
      const activeWalletIds = sorted.filter((info) => isWanted(info) && !broken.has(info.id)).map(({ id }) => id)
      const archivedWalletIds = sorted.filter(({ archived, deleted }) => archived && !deleted).map(({ id }) => id)
      const loaded = activeWalletIds.flatMap((id) => open.get(id) ?? [])
      return { allKeys, activeWalletIds, archivedWalletIds, currencyWallets: Object.fromEntries(loaded.map((wallet) => [wallet.id, wallet])) }
    },
    /** Whether wallets are missing that another `follow` may open. */
    isIncomplete: (allKeys: ZelkWalletInfo[]) => allKeys.some((info) => isWanted(info) && broken.has(info.id)),
    /** Opens the active wallets that aren't yet, and pauses those that left until they come back. */
    async follow(allKeys: ZelkWalletInfo[]) {
      const active = allKeys.filter(isWanted)
      const ids = new Set(active.map(({ id }) => id))
      for (const wallet of open.values()) {
        if (!ids.has(wallet.id)) {
          left.add(wallet.id)
          wallet.changePaused(true).catch(onError)
        } else if (left.delete(wallet.id) && !pauseWallets) wallet.changePaused(false).catch(onError)
      }
      await Promise.all(active.filter(({ id }) => !open.has(id)).map(loadOnce))
    },
    close() {
      closed = true
      open.forEach((wallet) => wallet.close())
    },
  }
}
