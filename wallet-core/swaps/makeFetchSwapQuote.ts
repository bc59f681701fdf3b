/*
 * Answers a swap request with a quote, and pays once that quote is approved. Both sides are read
 * first; the same asset on the same chain becomes a plain transfer, anything else gets an offer
 * from the enabled providers. A trial spend then yields the network fee. On approval the spend is
 * made anew and signed, a swap's order is placed with the network, and only then is the
 * transaction broadcast, so the payout is known before the deposit can arrive. Each quote holds
 * its own closed flag, signed payment and running approval.
 */
import { exchange, fromDollars, isTraded } from './exchangeRate'
import type { SwapSide } from './exchangeRate'
import { makeDepositAddress } from './makeDepositAddress'
import type { SwapProvider } from './providers'
import { ownTransfer, swapProviders } from './providers'
import {
  asMaybePaymentRefusedError,
  NoAmountSpecifiedError,
  SameCurrencyError,
  SwapAboveLimitError,
  SwapBelowLimitError,
  SwapCurrencyError,
  SwapPermissionError,
} from '../../core-shim/types/errors'
import type { ZelkSwapConfig, ZelkSwapInfo, ZelkSwapPreferences, ZelkSwapQuote, ZelkSwapRequest } from '../../core-shim/types/swap'
import { tokenAsset } from '../currencies/assets'
import type { Asset } from '../currencies/assets'
import { currencyPlugins } from '../currencies/plugins'
import type { CoreIo } from '../io'
import type { Network } from '../network/Network'

interface Setup {
  io: CoreIo
  network: Network
  getConfigs(): { [pluginId: string]: ZelkSwapConfig }
  /** What a wallet's currency code stands for in the ledger. */
  getAsset(walletId: string, currencyCode: string): Asset
}
interface Side extends SwapSide {
  chain: string
  asset: Asset
  address: string
}
interface Offer {
  provider: SwapProvider
  from: bigint
  to: bigint
}

type Payment = Awaited<ReturnType<ZelkSwapQuote['approve']>>

const minute = 60 * 1000

export function makeFetchSwapQuote({ io, network, getConfigs, getAsset }: Setup) {
  async function readSide(wallet: ZelkSwapRequest['fromWallet'], currencyCode: string): Promise<Side> {
    const { pluginId: chain } = wallet.currencyInfo
    const asset = getAsset(wallet.id, currencyCode)
    // A user may have described a known token wrongly, which must not change what it is worth.
    const known = currencyPlugins[chain].currencyInfo.metaTokens.find(({ contractAddress }) => contractAddress.toLowerCase() === asset.id)
    const { code, digits } = known == null ? asset : tokenAsset(known)
    const { publicAddress: address } = await wallet.getReceiveAddress({ currencyCode })
    return { chain, asset, address, digits, priceCode: asset.id === '' || known != null ? code : '' }
  }

  /** What each provider would give, or a reason why none does. */
  function findOffers(providers: SwapProvider[], request: ZelkSwapRequest, from: Side, to: Side): Offer[] {
    const { fromCurrencyCode, toCurrencyCode, nativeAmount, quoteFor } = request
    const time = io.now()
    // Made before the checks because more than one of them throws it. With every provider turned
    // off the list is empty, so the first known one is named in the error.
    const noWay = new SwapCurrencyError(providers[0]?.info ?? swapProviders[0].info, fromCurrencyCode, toCurrencyCode)
    if (!isTraded(from, time) || !isTraded(to, time) || to.address === '') throw noWay
    const trading = providers.filter(({ chains }) => chains == null || (chains.includes(from.chain) && chains.includes(to.chain)))
    if (trading.length === 0) throw noWay
    const open = trading.filter(({ info }) => !network.line.lockedProviders.has(info.pluginId))
    if (open.length === 0) throw new SwapPermissionError(trading[0].info, 'geoRestriction')

    const offers = open.map((provider): Offer => {
      const amount = BigInt(nativeAmount)
      // Margins are thousandths: 8 leaves 992 parts to pay out. For a sale, 1001 exchanged units
      // give 1001 * 992 / 1000 = 992, since bigint division drops the fraction.
      const kept = BigInt(1000 - provider.margin)
      if (quoteFor === 'from') return { provider, from: amount, to: (exchange(amount, from, to, time) * kept) / 1000n }
      // Works backwards from the wanted payout and rounds up, or the margin would eat into it. For
      // 1000 units at margin 8, (1000000 + 991) / 992 gives 1009, of which 992 thousandths still
      // cover 1000, where 1008 would give 999.
      return { provider, from: exchange((amount * 1000n + kept - 1n) / kept, to, from, time, true), to: amount }
    })
    // Limits are in dollars, so they are converted into units of the paying currency before an
    // offer is compared with them.
    const most = ({ limits }: SwapProvider) => fromDollars(limits[1], from, time)
    const least = ({ limits }: SwapProvider) => fromDollars(limits[0], from, time, true)
    const fitting = offers.filter((offer) => offer.from <= most(offer.provider) && offer.from >= least(offer.provider) && offer.to > 0n)
    if (fitting.length > 0) return fitting

    // Nothing fits, so the error names the widest limit among the open providers: the highest
    // maximum if an offer exceeds it, else the lowest minimum. The reductions need no starting
    // value because open is not empty here.
    const highest = open.reduce((best, provider) => (most(provider) > most(best) ? provider : best))
    if (offers.some((offer) => offer.from > most(highest))) throw new SwapAboveLimitError(highest.info, most(highest).toString())
    const lowest = open.reduce((best, provider) => (least(provider) < least(best) ? provider : best))
    throw new SwapBelowLimitError(lowest.info, least(lowest).toString())
  }

  // Offers must not be empty, as reduce has no starting value; findOffers throws rather than
  // return none. Fixed prices beat estimates whatever they pay, and a tie keeps the provider
  // listed first. The preferred one overrides both rules, but only if its offer fitted.
  function chooseOffer(offers: Offer[], quoteFor: 'from' | 'to', preferred?: string): Offer {
    const fixed = offers.filter(({ provider }) => provider.isEstimate == null)
    const isBetter = (a: Offer, b: Offer) => (quoteFor === 'from' ? a.to > b.to : a.from < b.from)
    const best = (fixed.length > 0 ? fixed : offers).reduce((found, offer) => (isBetter(offer, found) ? offer : found))
    return offers.find(({ provider }) => provider.info.pluginId === preferred) ?? best
  }

  return async function fetchSwapQuote(request: ZelkSwapRequest, { preferPluginId, disabled = {} }: ZelkSwapPreferences = {}): Promise<ZelkSwapQuote> {
    const { fromWallet, toWallet, fromCurrencyCode, toCurrencyCode, nativeAmount, quoteFor } = request
    // Digits alone pass: a sign, a decimal point, an empty text or a hex number, which BigInt
    // might read, is refused.
    if (!/^\d+$/.test(nativeAmount) || BigInt(nativeAmount) === 0n) throw new NoAmountSpecifiedError()
    const [from, to] = await Promise.all([readSide(fromWallet, fromCurrencyCode), readSide(toWallet, toCurrencyCode)])
    const isTransfer = from.chain === to.chain && from.asset.id === to.asset.id
    if (isTransfer && fromWallet.id === toWallet.id) throw new SameCurrencyError()
    await network.reach()

    const configs = getConfigs()
    const isOn = ({ pluginId }: ZelkSwapInfo) => configs[pluginId]?.enabled === true && disabled[pluginId] !== true
    let offer: Offer | undefined
    if (!isTransfer) {
      const providers = swapProviders.filter(({ info }) => isOn(info))
      offer = chooseOffer(findOffers(providers, request, from, to), quoteFor, preferPluginId)
    } else if (!isOn(ownTransfer) || to.address === '') throw new SwapCurrencyError(ownTransfer, fromCurrencyCode, toCurrencyCode)

    // A transfer pays the receiving wallet directly; a swap pays an address made for this quote,
    // under which its order is placed later.
    const deposit = offer == null ? to.address : makeDepositAddress(currencyPlugins[from.chain], io.random)
    const fromNativeAmount = offer?.from.toString() ?? nativeAmount
    // A Max was asked for with this fee, and must still fit.
    const networkFeeOption = fromCurrencyCode === 'BTC' ? 'high' : 'standard'
    const makeSpend = () =>
      fromWallet.makeSpend({ currencyCode: fromCurrencyCode, spendTargets: [{ publicAddress: deposit, nativeAmount: fromNativeAmount }], networkFeeOption })
    // Only the fees of this trial spend are kept. A token's fee is paid in the parent currency,
    // which parentNetworkFee holds; without it networkFee is the one to show.
    const { networkFee, parentNetworkFee = networkFee } = await makeSpend()
    const expires = io.now() + (offer?.provider.minutes ?? 0) * minute
    let closed = false

    /** Signs the deposit and orders the payout: once it arrives, both are booked in one change of the ledger. */
    async function prepare(): Promise<Payment> {
      await network.reach()
      if (network.line.failApproval) {
        network.line.failApproval = false
        throw new Error('The exchange refused the order')
      }
      // Made anew, since another payment may have left the wallet meanwhile.
      const unsigned = await makeSpend()
      // Checked after the spend is made, so that time spent on it counts. Transfers have no rate
      // to hold and do not expire.
      if (offer != null && io.now() >= expires) throw new Error('This quote has expired')
      const signed = await fromWallet.signTx(unsigned)
      if (offer == null) return { transaction: signed }

      const { info, isEstimate = false, margin } = offer.provider
      // An estimate is priced again at the moment of approval, while a fixed offer pays what was
      // quoted even if the rate has moved.
      const payout = isEstimate ? (exchange(offer.from, from, to, io.now()) * BigInt(1000 - margin)) / 1000n : offer.to
      await network.placeOrder(from.chain, deposit, {
        price: fromNativeAmount,
        asset: from.asset.id,
        payout: { chain: to.chain, address: to.address, asset: to.asset.id, amount: payout.toString() },
      })
      const orderId = [...io.random(8)].map((byte) => byte.toString(16).padStart(2, '0')).join('')
      const swapData = {
        plugin: info,
        payoutCurrencyCode: toCurrencyCode,
        payoutNativeAmount: offer.to.toString(),
        payoutWalletId: toWallet.id,
        payoutAddress: to.address,
        refundAddress: from.address,
        orderId,
        isEstimate,
      }
      return { transaction: { ...signed, swapData }, orderId }
    }

    // Survives a failed broadcast unless the payment was refused, so that a retry sends the same
    // signed transaction and places no second order. If prepare fails it stays unset and the next
    // approval starts over.
    let prepared: Payment | undefined
    async function pay(): Promise<Payment> {
      if (closed) throw new Error('This quote is closed')
      prepared ??= await prepare()
      try {
        return { ...prepared, transaction: await fromWallet.broadcastTx(prepared.transaction) }
      } catch (error) {
        if (asMaybePaymentRefusedError(error) != null) prepared = undefined // otherwise it may be out, and must not go out anew
        throw error
      }
    }

    // Calls made while an approval runs, or after it succeeded, share its promise and pay once. A
    // failure clears it, which lets the user try again.
    let payment: Promise<Payment> | undefined
    return {
      pluginId: offer?.provider.info.pluginId ?? ownTransfer.pluginId,
      fromNativeAmount,
      toNativeAmount: offer?.to.toString() ?? nativeAmount,
      networkFee: { nativeAmount: parentNetworkFee },
      /** None while the deposit may be out: a new quote would take another one. */
      get expirationDate() {
        return offer == null || prepared != null ? undefined : new Date(expires)
      },
      isEstimate: offer?.provider.isEstimate ?? false,
      approve() {
        payment ??= pay().catch((error) => {
          payment = undefined
          throw error
        })
        return payment
      },
      // Stops payments that have not begun; one under way runs on.
      async close() {
        closed = true
      },
    }
  }
}
