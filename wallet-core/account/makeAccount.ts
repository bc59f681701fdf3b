import { base64 } from '@scure/base'

import { makeWalletActions } from './makeWalletActions'
import { makeWalletList } from './makeWalletList'
import { openPluginSettings } from './openPluginSettings'
import type { ZelkAccount, ZelkWalletInfo } from '../../core-shim/types/account'
import type { Json } from '../../core-shim/types/root'
import { readProtection } from '../logins/protection'
import { makeRateCache } from '../rates/makeRateCache'
import { makeDataStore, makeFileStore } from '../storage/fileStores'
import { deriveKey } from '../storage/sealing'
import { makeFetchSwapQuote } from '../swaps/makeFetchSwapQuote'
import { makeSwapConfigs } from '../swaps/makeSwapConfigs'
import type { SwapSettings } from '../swaps/makeSwapConfigs'
import { makeWatchable } from '../watchable'
import { makeAccountFiles } from './accountFiles'
import type { AccountSetup, LoginFacts } from './AccountSetup'
import { makeAccountWallets } from './makeAccountWallets'
import { makeCurrencyConfigs } from './makeCurrencyConfigs'
import { makeFetchLobby } from './makeFetchLobby'
import { followLogin, makeProtectionActions } from './protectionActions'

const retryTime = 3000

/** Opens an account: resolves when every active wallet answers from stored data. */
export async function makeAccount(setup: AccountSetup, facts: LoginFacts): Promise<ZelkAccount> {
  const { world, logins, plugins, swapPluginIds, onError } = setup
  const { login, pauseWallets, newAccount = false, passwordLogin = false, recoveryLogin = false } = facts
  const { withLock, watchOthers, tellOthers } = world.shared
  const files = makeAccountFiles(setup, login)
  const topic = `account ${files.id}`
  const tell = () => tellOthers?.(topic)

  const live = makeWatchable(onError)
  const list = makeWalletList(files.core, withLock, `${topic} wallets`)

  const openSettings = <T extends object>(place: string) =>
    openPluginSettings<T>({ files: files.core, place, withLock, lock: `${topic} ${place}`, onChange: tell })
  async function load() {
    let isOld = false // another copy of the app has changed the account meanwhile
    const stopWatching = watchOthers?.((told) => void (isOld ||= told === topic))
    try {
      const [first, settings, swapSettings] = await Promise.all([list.read(), openSettings<Json>('pluginSettings'), openSettings<SwapSettings>('swapSettings')])
      const configs = makeCurrencyConfigs({ plugins, network: world.network, io: world.shared, accountId: files.id, settings, onError })
      const wallets = makeAccountWallets(setup, files, configs.currencyConfig, pauseWallets)
      await wallets.follow(first)
      return {
        first,
        configs,
        wallets,
        swaps: makeSwapConfigs({ pluginIds: swapPluginIds, settings: swapSettings, onError }),
        isOld,
      }
    } finally {
      stopWatching?.()
    }
  }
  const { first, configs, wallets, swaps, isOld } = await load()

  /** Wallets that still load are named at once and join the map later. */
  async function show(infos: ZelkWalletInfo[]) {
    live.change(account, wallets.list(infos))
    await wallets.follow(infos)
    live.change(account, wallets.list(account.allKeys))
    tryAgain()
  }
  let retry: ReturnType<typeof setTimeout> | undefined
  /** A wallet whose files could not be read for a moment comes as soon as they can. */
  function tryAgain() {
    clearTimeout(retry)
    if (account.loggedIn && wallets.isIncomplete(account.allKeys)) retry = setTimeout(() => show(account.allKeys).catch(onError), retryTime)
  }
  const rateCache = makeRateCache({ now: world.io.now, isPaused: setup.isPaused, onError })

  const account: ZelkAccount & { toJSON(): object } = {
    id: files.id,
    username: login.username,
    rootLoginId: login.record.loginId,
    loginKey: base64.encode(login.loginKey),
    keys: { syncKey: base64.encode(deriveKey(login.loginKey, 'sync')) },
    loggedIn: true,
    newAccount,
    passwordLogin,
    recoveryLogin,
    ...readProtection(login),

    ...wallets.list(first),
    currencyConfig: configs.currencyConfig,
    swapConfig: swaps.swapConfig,
    rateCache,
    fileStore: makeFileStore(files.synced),
    localFileStore: makeFileStore(files.local),
    dataStore: makeDataStore(files.data),

    watch: live.watch,
    async logout() {
      if (!account.loggedIn) return
      stop?.()
      clearTimeout(retry)
      stopFollowing()
      wallets.close()
      configs.close()
      swaps.close()
      rateCache.close()
      live.closeWith(account, { loggedIn: false })
    },

    checkPassword: (password: string) => logins.isPassword(login, password),
    checkPin: (pin: string) => logins.isPin(login, pin),
    changePassword: (password: string) => logins.changePassword(login, password),
    changePin: (change: { pin?: string; enableLogin?: boolean }) => logins.changePin(login, change),

    ...makeProtectionActions(logins, login),
    fetchLobby: makeFetchLobby(world, login),
    ...makeWalletActions({ ...setup, wallets, list, getInfos: (): ZelkWalletInfo[] => account.allKeys, show, onChange: tell }),

    fetchSwapQuote: makeFetchSwapQuote({
      io: world.shared,
      network: world.network,
      getConfigs: () => swaps.swapConfig,
      getAsset: (walletId, currencyCode) => wallets.get(walletId)!.getAsset(currencyCode),
    }),

    /** Accounts end up in logs, and logs on servers. */
    toJSON: () => ({ id: files.id }),
  }

  function refresh() {
    let shown: Promise<void> | undefined
    Promise.all([list.refresh((infos) => void (shown = show(infos))), configs.refresh(), swaps.refresh()])
      .then(() => shown)
      .catch(onError)
  }
  const stop = watchOthers?.((told) => {
    if (told === topic) refresh()
  })
  if (isOld) refresh()
  tryAgain()
  const stopFollowing = followLogin(setup, login, () => void live.change(account, readProtection(login)))
  return account
}
