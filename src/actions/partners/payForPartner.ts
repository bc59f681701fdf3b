import * as z from 'zod/mini'

import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { abs, add } from '../../helpers/arithmetic'
import { longestText } from '../../helpers/text'
import type { ThunkAction } from '../../state/thunk'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { openPayment } from '../send/openPayment'

const shortText = z.string().check(z.maxLength(longestText))
const text = z.optional(shortText)
// partners also count their tags and orders
const label = z.optional(z.nullable(z.pipe(z.union([shortText, z.number()]), z.transform(String))))
const asOptions = z.object({
  currencyCode: text,
  customNetworkFee: z.optional(z.record(z.string(), z.union([z.string(), z.number()]))),
  // what the payment is worth is the app's to say
  metadata: z.optional(z.object({ name: text, category: text, notes: text, bizId: z.optional(z.number()) })),
  lockInputs: z.optional(z.boolean()),
  uniqueIdentifier: label,
  orderId: label,
})
const asTargets = z
  .array(
    z.object({
      publicAddress: text,
      nativeAmount: z.optional(z.string().check(z.regex(/^\d{0,100}$/))),
      exchangeAmount: z.optional(z.union([z.string(), z.number()])),
      uniqueIdentifier: label,
      otherParams: z.optional(z.object({ uniqueIdentifier: label })),
    }),
  )
  .check(z.minLength(1), z.maxLength(1000)) // each of them shows
export type SpendOptions = z.infer<typeof asOptions>

/** The page that asks for the payment. */
export interface Page {
  isInFront: () => boolean
  /** Notes a payment that is out. */
  track: (sent: ZelkTransaction, exchangeAmount: number, orderId?: string) => void
}
type Payment = ThunkAction<Promise<object | undefined>>

/** Pays to the addresses that a partner names. */
export const payForPartner =
  (wallet: ZelkCurrencyWallet, spendTargets: unknown, given: SpendOptions | undefined, page: Page): Payment =>
  async (dispatch, getState) => {
    const { orderId, uniqueIdentifier, ...options } = asOptions.parse(given ?? {})
    const currencyCode = options.currencyCode ?? wallet.currencyInfo.currencyCode
    const targets = await Promise.all(
      asTargets.parse(spendTargets).map(async ({ exchangeAmount, nativeAmount, otherParams, publicAddress, ...target }) => {
        const coins = typeof exchangeAmount === 'number' ? add(String(exchangeAmount), '0') : exchangeAmount // small numbers read "1e-7"
        const amount = nativeAmount ?? (coins == null ? '' : await wallet.denominationToNative(coins, currencyCode))
        const tag = uniqueIdentifier || target.uniqueIdentifier || otherParams?.uniqueIdentifier
        return { publicAddress, nativeAmount: amount, otherParams: tag ? { uniqueIdentifier: tag } : {} }
      }),
    )
    const request = { ...options, currencyCode, spendTargets: targets, uniqueIdentifier: targets[0]?.otherParams.uniqueIdentifier }
    return await pay(wallet, request, page, orderId)(dispatch, getState)
  }

/** Pays a link. */
export const payUriForPartner =
  (wallet: ZelkCurrencyWallet, uri: string, given: SpendOptions | undefined, page: Page): Payment =>
  async (dispatch, getState) => {
    const { orderId, uniqueIdentifier, ...options } = asOptions.parse(given ?? {})
    const parsed = await wallet.parseUri(uri, options.currencyCode) // or an amount in one currency would be paid in another
    if (parsed.publicAddress == null) throw new Error('The link names no address')
    const request = {
      ...options,
      currencyCode: options.currencyCode ?? parsed.currencyCode ?? wallet.currencyInfo.currencyCode,
      nativeAmount: parsed.nativeAmount,
      publicAddress: parsed.legacyAddress ?? parsed.publicAddress,
      uniqueIdentifier: uniqueIdentifier || parsed.uniqueIdentifier,
    }
    return await pay(wallet, request, page, orderId)(dispatch, getState)
  }

/** Resolves what was sent, or nothing when the user goes back. Once the money is out, nothing else fails the call, or the page would ask for it again. */
const pay =
  (wallet: ZelkCurrencyWallet, request: GuiMakeSpendInfo & { currencyCode: string }, page: Page, orderId?: string | null): Payment =>
  async (dispatch) => {
    await wallet.nativeToDenomination('0', request.currencyCode) // fails for what this wallet can't hold
    let end!: (sent?: ZelkTransaction) => void
    const ending = new Promise<ZelkTransaction | undefined>((resolve) => (end = resolve))
    const guiMakeSpendInfo: GuiMakeSpendInfo = {
      ...request,
      lockInputs: request.lockInputs ?? true,
      onDone(error, transaction) {
        end(transaction)
        payment?.close()
      },
      onBack: () => end(),
    }
    const payment = await dispatch(openPayment({ guiMakeSpendInfo, selectedWalletId: wallet.id, selectedCurrencyCode: request.currencyCode }, page.isInFront))
    const sent = payment && (await ending)
    if (sent == null) return
    const { wallet: payer = wallet, ...record } = sent
    payer.nativeToDenomination(abs(sent.nativeAmount), sent.currencyCode).then((amount) => page.track(sent, Number(amount), orderId ?? undefined), console.log)
    return record
  }
