/*
 * Puts one wallet together from its stored state, its view of the ledger and the parts that sync,
 * send and handle tokens. All parts share a single object of state, watchers and the wallet
 * itself, and that wallet is first made with its facts and only later given its methods. Changes
 * go to the stored state first and are then told to watchers through live. Another copy's change
 * of the state comes in through a callback and takes the same way out. The wallet starts paused
 * and syncs only after changePaused.
 */
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { toCoins, toNative } from '../currencies/amounts'
import type { Asset } from '../currencies/assets'
import { makeAssets } from '../currencies/assets'
import type { WalletKeys } from '../currencies/keys/makeKeys'
import { encodeUri } from '../currencies/links/encodeUri'
import { parseUri } from '../currencies/links/parseUri'
import { makeFioWallet } from '../fio/makeFioWallet'
import { emptyStakes, lockedOf } from '../fio/stakes'
import { makeWalletConnect } from '../walletConnect/makeWalletConnect'
import { makeWatchable } from '../watchable'
import { openDetails } from './details'
import { makeLedgerView } from './ledgerView'
import { makeActivation } from './makeActivation'
import { makeHistory } from './makeHistory'
import { makeSending } from './makeSending'
import { makeSpending } from './makeSpending'
import { makeSweep } from './makeSweep'
import { makeSync } from './makeSync'
import { makeTokens } from './makeTokens'
import { readInvoice } from './readInvoice'
import { signMessage } from './signMessage'
import type { WalletParts } from './WalletParts'
import type { WalletSetup } from './WalletSetup'
import { openWalletState } from './walletState'

/** What only the core asks of its wallets. */
interface CoreOnly {
  describe(labels: { name?: string; fiatCurrencyCode?: string }): Promise<void>
  getAsset(currencyCode: string): Asset
  close(): void
}

/** A loaded wallet, paused: it answers from what it has stored. */
export async function makeWallet(setup: WalletSetup): Promise<ZelkCurrencyWallet & CoreOnly> {
  const { io, network, info, plugin, fileStore, onError } = setup
  const keys = info.keys as WalletKeys
  // The callback uses the state, live, wallet and sync, which are all assigned later. It can
  // therefore run only once the whole wallet has been put together.
  const state = await openWalletState(setup, () => {
    const { name, fiatCurrencyCode } = state.get()
    live.change(wallet, { name, fiatCurrencyCode, ...getFunds() })
    tellAddress()
    sync.follow() // the other copy may have looked at the ledger before this one did
  })
  const live = makeWatchable(onError)
  // The tokens are passed as a function, so that one added later is found without making the
  // assets anew.
  const assets = makeAssets(plugin, () => state.get().customTokens)
  const { home, name, fiatCurrencyCode } = state.get()
  const describe: CoreOnly['describe'] = async (labels) => {
    // The first change of currency also stores the one before it, and later changes keep that.
    // Going from dollars to yen to euros leaves firstFiat at dollars; a mere change of name does
    // not touch it.
    await state.update(({ fiatCurrencyCode, firstFiat = fiatCurrencyCode }) => (labels.fiatCurrencyCode == null ? labels : { ...labels, firstFiat }))
    live.change(wallet, labels)
  }
  const view = makeLedgerView(network, plugin.pluginId, home)
  const details = openDetails(setup, view)
  // Starts with the stored address, so a restart does not announce an address that was already
  // known.
  let { address: toldAddress } = state.get()

  function getFunds(): ReturnType<WalletParts['getFunds']> {
    const { balances, enabledTokens, stakes = emptyStakes() } = state.get()
    // Balances are stored under the id of an asset, not its code. A code without a known asset is
    // looked up as it stands, and a missing balance counts as 0.
    const balanceOf = (code: string) => balances[assets.find(code)?.id ?? code] ?? '0'
    // The chain's own code goes first and the tokens keep their enabled order, which is the order
    // that users of the balances see.
    const all = Object.fromEntries([plugin.code, ...enabledTokens].map((code) => [code, balanceOf(code)]))
    if (plugin.pluginId !== 'fio') return { balances: all, stakingStatus: { stakedAmounts: [] } }
    // What is unlocking is listed with its date, and a staked amount goes before it without one. A
    // stake of 0 is left out of that list but still shown among the balances.
    const { staked, unlocking } = stakes
    const amounts = unlocking.map(({ amount, until }) => ({ nativeAmount: amount, unlockDate: new Date(until) }))
    return {
      balances: { ...all, 'FIO:STAKED': staked, 'FIO:LOCKED': lockedOf(stakes, io.now()).toString() },
      stakingStatus: { stakedAmounts: staked === '0' ? amounts : [{ nativeAmount: staked }, ...amounts] },
    }
  }

  function tellAddress() {
    const { address } = state.get()
    // The state can change for many reasons, so the event goes out only when the address differs
    // from the last one told.
    if (address === toldAddress) return
    toldAddress = address
    live.emit('addressChanged')
  }

  const facts = {
    id: info.id,
    type: plugin.currencyInfo.walletType,
    name,
    fiatCurrencyCode,
    currencyInfo: plugin.currencyInfo,
    ...getFunds(),
    blockHeight: state.get().blockHeight,
    syncRatio: 0,
    paused: true,
    keys,
    publicWalletInfo: { keys: { publicKey: home, ...(plugin.form.named ? { ownerPublicKey: home } : {}) } },
    displayPublicSeed: plugin.showsKey ? (keys.xpub ?? (plugin.form.named ? home : keys.publicKey)) : undefined,
    displayPrivateSeed: keys.seed,
    fileStore,
    otherMethods: plugin.activationCosts == null ? {} : makeActivation(setup, home),
    watch: live.watch,
    on: live.on,
    // Wallets end up in logs and error reports.
    toJSON: () => ({ id: info.id, type: plugin.currencyInfo.walletType }),
  } satisfies Partial<ZelkCurrencyWallet> & { toJSON(): object }
  // The methods are filled in below: they need the wallet that they belong to.
  const wallet = facts as Partial<ZelkCurrencyWallet> as ZelkCurrencyWallet

  // The parts receive the wallet before it has its methods, so they may call these only later, not
  // while they are being made.
  const parts: WalletParts = {
    setup,
    keys,
    owner: { chain: plugin.pluginId, address: home, publicKey: keys.publicKey },
    state,
    details,
    assets,
    view,
    live,
    wallet,
    getFunds,
    tellAddress,
  }
  const history = makeHistory(parts)
  const sync = makeSync(parts, history)
  // These two functions serve the other parts and are taken out here, so that they don't become
  // methods of the wallet.
  const { find, describeNewest, ...reading } = history
  const connections = plugin.pluginId === 'ethereum' ? makeWalletConnect(parts) : undefined

  const methods: Omit<ZelkCurrencyWallet, keyof typeof facts> & CoreOnly = {
    ...reading,
    ...makeTokens(parts),
    ...makeSpending(parts),
    ...makeSending(parts, history, sync),
    sweepPrivateKeys: makeSweep(parts),
    async changePaused(paused: boolean) {
      // The connections follow only after the sync has switched; if that fails, they keep their
      // former setting.
      await sync.changePaused(paused)
      connections?.setPaused(paused)
    },
    resyncBlockchain: sync.resyncBlockchain,

    describe,
    renameWallet: (newName: string) => describe({ name: newName }),
    async dumpData() {
      const { blockHeight, syncRatio, paused, balances } = wallet
      const { seen, index, enabledTokens } = state.get()
      // The index counts from 0, so index 4 means five addresses. Keys have no place in this list,
      // since a dump is meant to be read by others.
      return { type: wallet.type, blockHeight, syncRatio, paused, balances, transactions: seen, addresses: index + 1, enabledTokens }
    },

    getPaymentProtocolInfo: (url: string) => network.reach().then(() => readInvoice(plugin, url)),
    getReceiveAddress: async () => ({ publicAddress: state.get().address }),
    parseUri: async (text: string, currencyCode?: string) => parseUri(plugin, assets, text, currencyCode),
    encodeUri: async (request: Parameters<ZelkCurrencyWallet['encodeUri']>[0]) => encodeUri(plugin, assets, request),
    nativeToDenomination: async (nativeAmount: string, currencyCode: string) => toCoins(nativeAmount, assets.get(currencyCode).digits),
    async denominationToNative(amount: string, currencyCode: string) {
      // With eight digits, the fraction .234567899 is cut to the dot and eight figures, so
      // 1.234567899 becomes 123456789. In 1.2.3 only the last .3 matches, so the text stays wrong
      // and is refused below.
      const { digits } = assets.get(currencyCode)
      // What is finer than a native unit is left out.
      const nativeAmount = toNative(
        amount.replace(/\.\d*$/, (fraction) => fraction.slice(0, digits + 1)),
        digits,
      )
      if (nativeAmount == null) throw new Error('This is no amount')
      return nativeAmount
    },

    getAsset: assets.get,
    // The sources of changes are closed before the state and details they write to, and the
    // watchers go last.
    close() {
      connections?.close()
      sync.close()
      state.close()
      details.close()
      live.close()
    },
  }
  // At most one of these cases applies, and it replaces the otherMethods that the facts began
  // with.
  if (plugin.pluginId === 'fio') Object.assign(wallet, { otherMethods: makeFioWallet(parts) })
  if (plugin.pluginId === 'bitcoin') {
    Object.assign(wallet, { otherMethods: { signMessageBase64: (message: string, address: string) => signMessage(parts, message, address) } })
  }
  if (connections != null) Object.assign(wallet, { otherMethods: connections })
  // The methods are added to the same object that the parts already hold; a copy would leave them
  // with a wallet without methods.
  return Object.assign(wallet, methods)
}
