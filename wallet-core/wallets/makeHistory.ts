/*
 * Turns ledger entries into the transactions that the app reads, by joining each entry with the
 * details saved for it. Every way in follows the same path: pick entries of one asset, load their
 * details in one go, then describe them. The sync uses describeNewest for its events, while the
 * app's questions go through the view's full list. Long lists are worked through in portions, with
 * a pause between them, so that the event loop can turn.
 */
import type { Details, SavedMetadata } from './details'
import type { WalletParts } from './WalletParts'
import type { ZelkMetadata, ZelkTransaction } from '../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { readTypedNumber } from '../../ui-kit/readTypedNumber'
import { toCoins } from '../currencies/amounts'
import type { Asset } from '../currencies/assets'
import type { Entry, Holding } from '../network/Holding'
import { isPending } from '../network/Holding'
import { usdPriceAt } from '../rates/usdPriceAt'

const rowsAtOnce = 2000 // a few milliseconds of work for one turn of the event loop
const breathe = () => new Promise((resolve) => setTimeout(resolve, 0))

type Question = Parameters<ZelkCurrencyWallet['getTransactions']>[0]

/** The ledger's entries as the app reads them, with what only this wallet knows about them. */
export function makeHistory({ setup, details, assets, state, view, wallet }: WalletParts) {
  const { network, plugin } = setup

  /** Dollars in the wallet's fiat currency, at the payment's own time. */
  const toFiat = (dollars: number, time: number) => Math.round((dollars / (usdPriceAt(wallet.fiatCurrencyCode, time) || Infinity)) * 100) / 100
  // Gives the metadata with amountFiat in the wallet's present fiat currency. Without a saved
  // amount, the entry is valued at its own date: 1.5 coins at 2000 dollars make 3000 dollars,
  // which toFiat divides by the dollar price of the fiat currency. If that price is 0, the
  // division by Infinity gives 0.
  function readMetadata({ amount, date }: Entry, { code, digits }: Asset, saved: SavedMetadata = {}): ZelkMetadata {
    // An amount saved without a fiat code counts as firstFiat, or as the present currency while
    // there is no firstFiat. Taking fiat out here also keeps it from the app.
    const { amountFiat, fiat = state.get().firstFiat ?? wallet.fiatCurrencyCode, ...metadata } = saved
    const time = date * 1000
    if (amountFiat == null) return { ...metadata, amountFiat: toFiat((Math.abs(Number(amount)) / 10 ** digits) * usdPriceAt(code, time), time) }
    // An amount in another currency goes through dollars at the payment's date: 10 saved at 1.10
    // dollars each are 11 dollars.
    return { ...metadata, amountFiat: fiat === wallet.fiatCurrencyCode ? amountFiat : toFiat(amountFiat * usdPriceAt(fiat, time), time) }
  }

  // The order of the spreads matters: what was saved replaces the empty signedTx, but the ledger's
  // txid, amounts and date come later and win over anything saved.
  function describe(entry: Entry, details: Details, asset: Asset, unfilteredIndex: number): ZelkTransaction {
    const { txid, amount, fee, date, received, sent } = entry
    const { metadata, sent: saved } = details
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
      metadata: readMetadata(entry, asset, metadata?.[asset.code]),
      otherParams: { ...saved?.otherParams, unfilteredIndex, ...(sent != null && waits && plugin.replaces ? { nonceUsed: String(sent.nonce) } : {}) },
      wallet,
    }
  }

  return {
    /** Entries of the newest page, as events carry them; tokens that aren't enabled are left out. */
    async describeNewest(holding: Holding, entries: Entry[]): Promise<ZelkTransaction[]> {
      if (entries.length === 0) return []
      const read = await details.load(entries)
      return Object.keys(wallet.balances).flatMap((code) => {
        const asset = assets.find(code)
        // Entries run from oldest to newest, so the reversed list gives the newest one index 0.
        // The index is taken before the filter below, so it counts the asset's other entries too.
        const list = holding.entries.filter((entry) => entry.asset === asset?.id).reverse()
        return list.flatMap((entry, i) => (asset != null && entries.includes(entry) ? [describe(entry, read(entry), asset, i)] : []))
      })
    },

    async find(txid: string, currencyCode: string): Promise<ZelkTransaction | undefined> {
      const asset = assets.get(currencyCode)
      const list = await view.list(asset.id)
      const index = list.findIndex((entry) => entry.txid === txid)
      if (index < 0) return
      const read = await details.load([list[index]])
      return describe(list[index], read(list[index]), asset, index)
    },

    async getNumTransactions({ currencyCode }: { currencyCode: string }) {
      return (await view.list(assets.get(currencyCode).id)).length
    },

    async getTransactions({ currencyCode, startIndex = 0, startEntries = Infinity, searchString = '', startDate, endDate }: Question) {
      const asset = assets.get(currencyCode)
      const list = await view.list(asset.id)
      const search = searchString.trim().toLowerCase()
      const amounts = readAmounts(search)
      // A search has to look into the details of the whole list. Without one nothing is loaded
      // yet, and the chosen rows get theirs below.
      const readAny = await details.load(search === '' ? [] : list)

      const chosen: Array<{ entry: Entry; index: number }> = []
      // The start counts unfiltered rows, but startEntries counts matches. If the tenth match of
      // ten sits at index 57, the next page starts at 58, which is its unfilteredIndex plus one.
      for (let index = startIndex; index < list.length && chosen.length < startEntries; ++index) {
        if (search !== '' && index % rowsAtOnce === rowsAtOnce - 1) await breathe()
        const entry = list[index]
        const time = entry.date * 1000
        if (startDate != null && time < startDate.getTime()) continue
        // The start date is included and the end date is not, so adjoining periods share no
        // payment.
        if (endDate != null && time >= endDate.getTime()) continue
        if (search === '' || matches(search, amounts, entry, asset, readAny(entry))) chosen.push({ entry, index })
      }
      const read = await details.load(chosen.map(({ entry }) => entry))
      const transactions: ZelkTransaction[] = []
      for (const { entry, index } of chosen) {
        // push returns the new length, so the pause comes after 2000, 4000 and so on.
        if (transactions.push(describe(entry, read(entry), asset, index)) % rowsAtOnce === 0) await breathe()
      }
      return transactions
    },
  }
}

/** "1,234" may be more than a thousand or not: each device writes its own way. */
function readAmounts(search: string): string[] {
  const amount = readTypedNumber(search)
  // If the number is read as 1.234, then 1234 is tried as well, because a separator before exactly
  // three digits may only group them. The filter drops words, and also an empty text, which every
  // amount would start with.
  return [amount, amount.replace(/[.'’٬\s](?=\d{3}(\D|$))/g, '')].filter((text) => /^[\d.]+$/.test(text))
}

/**
 * The search arrives trimmed and in lower case, so only the other side is lowered here. Name,
 * category and notes may contain it anywhere.
 */
function matches(search: string, amounts: string[], { txid, amount, received, sent }: Entry, asset: Asset, { metadata }: Details): boolean {
  const { name = '', category = '', notes = '' } = metadata?.[asset.code] ?? {}
  if ([name, category, notes].some((text) => text.toLowerCase().includes(search))) return true
  // Digits are everywhere in these, so only their beginnings count.
  const starts = [txid, ...received, ...(sent?.to.map(({ address }) => address) ?? [])]
  if (starts.some((text) => text.toLowerCase().startsWith(search))) return true
  // Without the sign, a search for 0.5 finds what was sent as well as what was received, and 0.52
  // too.
  return amounts.some((text) => toCoins(amount, asset.digits).replace('-', '').startsWith(text))
}
