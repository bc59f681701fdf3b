/*
 * Opens wallets straight on a network of their own for tests, with no account or login in between.
 * The wallets of one call share its io and network, whose control plays the outside world; errors
 * they report are gathered in a list for the test to check. A wallet comes back already synced
 * unless it was asked to stay paused.
 */
import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

import { memoryIo } from './memoryIo'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { currencyPlugins } from '../currencies/plugins'
import type { CoreIo } from '../io'
import { makeNetworkControl } from '../network/makeNetworkControl'
import { makeNetwork } from '../network/Network'
import { makeSealedFiles } from '../storage/SealedFiles'
import { makeWallet } from '../wallets/makeWallet'

interface Options {
  importText?: string
  format?: string
  keys?: ZelkCurrencyWallet['keys'] // opens the wallet of an earlier run
  paused?: boolean
}

/** Wallets and their network without an account around them. */
export function makeTestWallets(io: CoreIo = memoryIo()) {
  const network = makeNetwork(io)
  const open: Array<{ close(): void }> = []
  const errors: Error[] = []

  async function makeTestWallet(pluginId: string, { importText, format, keys, paused = false }: Options = {}) {
    const plugin = currencyPlugins[pluginId]
    const ownKeys = keys ?? (await plugin.makeKeys({ random: io.random, importText, format }))
    // Derived from the keys, so opening the same keys on the same io again leads to the same id
    // and thus to the same files.
    const id = `w${bytesToHex(sha256(utf8ToBytes(ownKeys.syncKey)))}`
    const wallet = await makeWallet({
      io,
      network,
      info: { id, type: `wallet:${pluginId}`, keys: ownKeys, archived: false, deleted: false, sortIndex: 0 },
      plugin,
      files: makeSealedFiles({ io, owner: `wallets/${id}`, key: new Uint8Array(32), onDamage() {} }),
      fileStore: { getText: async () => '', setText: async () => {} },
      deviceDescription: 'test device',
      log() {},
      onError: (error) => errors.push(error),
      created: keys == null ? { name: `My ${pluginId}`, fiatCurrencyCode: 'iso:USD' } : undefined,
    })
    open.push(wallet)
    if (!paused) await startWallet(wallet)
    return wallet
  }
  return { io, network, control: makeNetworkControl(network), errors, makeTestWallet, close: () => open.forEach((wallet) => wallet.close()) }
}

/** Resolves when the wallet is level with the network. */
export async function startWallet(wallet: ZelkCurrencyWallet) {
  // Watching starts before the wallet is unpaused, or a quick sync could reach 1 unseen and leave
  // the promise waiting. Later calls to resolve do nothing.
  const synced = new Promise<void>((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
  await wallet.changePaused(false)
  await synced
}

/** Time for the wallets to hear of what happened. */
export const settle = () => new Promise((resolve) => setTimeout(resolve, 20))

/**
 * Goes the whole way from spend to saved transaction, and returns it as broadcast. Without a
 * currencyCode the choice is left to makeSpend.
 */
export async function send(wallet: ZelkCurrencyWallet, publicAddress: string, nativeAmount: string, currencyCode?: string) {
  const unsigned = await wallet.makeSpend({ currencyCode, spendTargets: [{ publicAddress, nativeAmount }], metadata: { name: 'Anna' } })
  const sent = await wallet.broadcastTx(await wallet.signTx(unsigned))
  await wallet.saveTx(sent)
  return sent
}
