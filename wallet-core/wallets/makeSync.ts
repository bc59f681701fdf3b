import { sameValue } from '../sameValue'
import type { makeHistory } from './makeHistory'
import type { WalletParts } from './WalletParts'
import { addressAt } from '../currencies/addressAt'
import { toNative } from '../currencies/amounts'
import type { Entry, Holding } from '../network/Holding'
import { countEntries, isPending } from '../network/Holding'

const retryTime = 3000
const saveTime = 10_000

/** Keeps a running wallet level with the ledger, and tells the app what is new. */
export function makeSync(parts: WalletParts, history: ReturnType<typeof makeHistory>) {
  const { setup, keys, owner, state, details, live, view, wallet } = parts
  const { info, log, network, plugin, onError } = setup
  const { form, pluginId: chain } = plugin
  const firstPayment = toNative(plugin.firstPayment, plugin.digits) ?? '0'

  let seen = state.get().seen
  let isUnsaved = false
  let told = new Map<string, string>() // what the app knows of the newest payments
  let stopWatching: Array<() => void> = []
  let retry: ReturnType<typeof setTimeout> | undefined
  let turn: Promise<unknown> = Promise.resolve()
  let closed = false
  let failing = false
  const unsaved = new Map<string, ReturnType<typeof setTimeout>>()

  /** Brings the ledger what it needs to know of the wallet. Gives the address to receive at. */
  async function meet(): Promise<{ address: string; index: number }> {
    await network.reach()
    let found = await view.look()
    if (form.named) return { address: found?.address ?? '', index: 0 }
    if (found?.holding.publicKey == null) {
      await network.join(owner, firstPayment)
      found = await view.look()
    }
    let { address, index } = state.get()
    const moveTo = (next: number) => {
      index = next
      address = addressAt(form, keys, index)
    }
    const lastIndex = found?.holding.lastIndex ?? 0
    if (lastIndex > index) moveTo(lastIndex)
    while (keys.xpub != null && found?.holding.entries.some(({ received }) => received.includes(address))) {
      moveTo(index + 1)
      await network.joinAddress(owner, address, index)
      found = await view.look()
    }
    return { address, index }
  }

  const keyOf = ({ asset, txid }: Entry) => `${txid} ${asset}`
  function stateOf(entry: Entry, height: number): string {
    if (entry.height < 0) return 'dropped'
    return isPending(entry, height) ? 'waiting' : 'confirmed'
  }
  /** Payments that have been confirmed or dropped since the app heard of them. */
  const findChanged = ({ entries }: Holding, height: number) =>
    entries.filter((entry) => (told.get(keyOf(entry)) ?? stateOf(entry, height)) !== stateOf(entry, height))

  async function report(event: string, holding: Holding, entries: Entry[]) {
    const transactions = await history.describeNewest(holding, entries)
    if (transactions.length > 0) live.emit(event, transactions)
  }

  /** Gives the entries that the app hears of for the first time. */
  async function show({ address, index }: { address: string; index: number }): Promise<Entry[]> {
    const holding = view.get()?.holding ?? { nonce: 0, balances: {}, pages: 0, entries: [] }
    const blockHeight = network.blocks.heightOf(chain)
    const count = view.get() == null ? -1 : countEntries(holding) // an account that opens later has no news either
    const isFirst = seen < 0
    const fresh = isFirst ? holding.entries : holding.entries.slice(Math.max(0, holding.entries.length - (count - seen)))
    const changed = findChanged(holding, blockHeight).filter((entry) => !fresh.includes(entry))
    // What can't be told now must not count as told.
    await details.load([...fresh, ...changed])
    if (closed) return []
    const known = state.get()

    // A new block alone is not worth a write.
    const news = { address, index, balances: holding.balances, stakes: holding.stakes, seen: count }
    isUnsaved ||= !sameValue(news, { address: known.address, index: known.index, balances: known.balances, stakes: known.stakes, seen: known.seen })
    // A full device shows what is left of the money, too.
    state.show(news)
    live.change(wallet, { ...parts.getFunds(), blockHeight })
    if (isUnsaved) await state.update(() => ({ ...news, blockHeight }))
    isUnsaved = false
    seen = count
    told = new Map(holding.entries.map((entry) => [keyOf(entry), stateOf(entry, blockHeight)]))
    if (!isFirst) await report('newTransactions', holding, fresh)
    await report('transactionsChanged', holding, isFirst ? fresh : changed)
    parts.tellAddress()
    return fresh
  }

  function inTurn<T>(job: () => Promise<T>): Promise<T> {
    const next = turn.then(job, job)
    turn = next
    return next
  }
  async function follow() {
    clearTimeout(retry)
    if (closed || wallet.paused || unsaved.size > 0) return
    try {
      await show(await meet())
      failing = false
      if (wallet.paused || wallet.syncRatio === 1) return
      log(`${plugin.name} wallet ${info.id} has synced`)
      live.change(wallet, { syncRatio: 1 })
    } catch (error) {
      const isOffline = (error as Error).name === 'NetworkError'
      if (!isOffline && !failing) onError(error as Error)
      failing = !isOffline
      if (!closed && !wallet.paused) retry = setTimeout(() => inTurn(follow), retryTime)
    }
  }

  /** A block costs nothing but a look at what was waiting. */
  async function onBlock() {
    const blockHeight = network.blocks.heightOf(chain)
    if (wallet.paused || blockHeight === wallet.blockHeight) return
    live.change(wallet, view.get()?.holding.stakes == null ? { blockHeight } : { ...parts.getFunds(), blockHeight })
    if (![...told.values()].includes('waiting')) return
    // Another payment may have taken a waiting one's place.
    const holding = (await view.look())?.holding
    if (holding == null) return
    const changed = findChanged(holding, blockHeight)
    await report('transactionsChanged', holding, changed)
    for (const entry of changed) told.set(keyOf(entry), stateOf(entry, blockHeight))
  }

  function stop() {
    clearTimeout(retry)
    stopWatching.forEach((unwatch) => unwatch())
    stopWatching = []
  }

  /** Says whether the payment is news to the app. */
  async function release(txid: string): Promise<boolean> {
    clearTimeout(unsaved.get(txid))
    unsaved.delete(txid)
    const shown = inTurn(async () => {
      await view.look()
      return await show(state.get())
    })
    inTurn(follow) // for what came in between, or could not be shown
    return (await shown).some((entry) => entry.txid === txid)
  }

  return {
    async changePaused(paused: boolean) {
      if (closed || paused === wallet.paused) return
      live.change(wallet, paused ? { paused } : { paused, syncRatio: 0 })
      stop()
      if (paused) return
      stopWatching = [network.watch(owner, () => inTurn(follow)), network.blocks.watch(chain, () => inTurn(onBlock).catch(onError))]
      inTurn(follow)
    },
    async resyncBlockchain() {
      await inTurn(async () => {
        seen = -1
        await state.update(() => ({ seen }))
        live.change(wallet, { syncRatio: 0 })
      })
      await inTurn(follow)
    },

    /** A payment of this wallet appears when the app has saved it, or by itself if the app never does. */
    holdBack(txid: string) {
      if (closed) return
      clearTimeout(unsaved.get(txid)) // sent twice
      unsaved.set(
        txid,
        setTimeout(() => release(txid).catch(onError), saveTime),
      )
    },
    release,
    follow: () => void inTurn(follow),
    close() {
      closed = true
      stop()
      unsaved.forEach((timer) => clearTimeout(timer))
    },
  }
}
