import type { Details } from './details'
import type { WalletParts } from './WalletParts'
import type { ZelkTransaction } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { toCoins } from '../currencies/amounts'
import type { Asset } from '../currencies/assets'
import type { Entry, Holding } from '../network/Holding'
import { isPending } from '../network/Holding'

type Question = Parameters<ZelkCurrencyWallet['getTransactions']>[0]

/** The ledger's entries as the app reads them, with what only this wallet knows about them. */
export function makeHistory({ setup, details, assets, view, wallet }: WalletParts) {
  const { network, plugin } = setup

  function describe(entry: Entry, asset: Asset, unfilteredIndex: number): ZelkTransaction {
    const { txid, amount, fee, date, received, sent } = entry
    const { metadata, sent: saved } = details.get(txid)
    const waits = isPending(entry, network.blocks.heightOf(plugin.pluginId))
    const isToken = asset.id !== ''
    return {
      signedTx: '',
      ...saved,
      txid,
      currencyCode: asset.code,
      nativeAmount: amount,
      networkFee: isToken ? '0' : fee,
      ...(isToken && sent != null ? { parentNetworkFee: fee } : {}),
      date,
      blockHeight: waits ? 0 : entry.height,
      ourReceiveAddresses: received,
      ...(sent == null
        ? {}
        : {
            spendTargets: sent.to.map(({ address, amount, memo }) => ({
              currencyCode: asset.code,
              nativeAmount: amount,
              publicAddress: address,
              uniqueIdentifier: memo,
            })),
          }),
      metadata: metadata?.[asset.code],
      otherParams: { ...saved?.otherParams, unfilteredIndex, ...(sent != null && waits && plugin.replaces ? { nonceUsed: String(sent.nonce) } : {}) },
      wallet,
    }
  }

  return {
    /** Entries of the newest page, as events carry them; tokens that aren't enabled are left out. */
    async describeNewest(holding: Holding, entries: Entry[]): Promise<ZelkTransaction[]> {
      if (entries.length === 0) return []
      await details.load(entries.map(({ txid }) => txid))
      return Object.keys(wallet.balances).flatMap((code) => {
        const asset = assets.find(code)
        const list = holding.entries.filter((entry) => entry.asset === asset?.id).reverse()
        return list.flatMap((entry, i) => (asset != null && entries.includes(entry) ? [describe(entry, asset, i)] : []))
      })
    },

    async find(txid: string, currencyCode: string): Promise<ZelkTransaction | undefined> {
      const asset = assets.get(currencyCode)
      const list = await view.list(asset.id)
      const index = list.findIndex((entry) => entry.txid === txid)
      await details.load([txid])
      return index < 0 ? undefined : describe(list[index], asset, index)
    },

    async getNumTransactions({ currencyCode }: { currencyCode: string }) {
      return (await view.list(assets.get(currencyCode).id)).length
    },

    async getTransactions({ currencyCode, startIndex = 0, startEntries = Infinity, searchString = '', startDate, endDate }: Question) {
      const asset = assets.get(currencyCode)
      const list = await view.list(asset.id)
      const search = searchString.trim().toLowerCase()
      if (search !== '') await details.loadAll()

      const chosen: Array<{ entry: Entry; index: number }> = []
      for (let index = startIndex; index < list.length && chosen.length < startEntries; ++index) {
        const entry = list[index]
        const time = entry.date * 1000
        if (startDate != null && time < startDate.getTime()) continue
        if (endDate != null && time >= endDate.getTime()) continue
        if (search === '' || matches(search, entry, asset, details.get(entry.txid))) chosen.push({ entry, index })
      }
      await details.load(chosen.map(({ entry }) => entry.txid))
      return chosen.map(({ entry, index }) => describe(entry, asset, index))
    },
  }
}

function matches(search: string, { txid, amount, received, sent }: Entry, asset: Asset, { metadata }: Details): boolean {
  const { name = '', category = '', notes = '' } = metadata?.[asset.code] ?? {}
  if ([name, category, notes].some((text) => text.toLowerCase().includes(search))) return true
  // Digits are everywhere in these, so only their beginnings count.
  const starts = [txid, ...received, ...(sent?.to.map(({ address }) => address) ?? [])]
  if (starts.some((text) => text.toLowerCase().startsWith(search))) return true
  return /^[\d.]+$/.test(search) && toCoins(amount, asset.digits).replace('-', '').startsWith(search)
}
