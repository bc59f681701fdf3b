import * as z from 'zod/mini'

import { domainOf } from '../../../core-shim/types/domainOf'
import { NetworkError } from '../../../core-shim/types/errors'
import { runWithTimeout } from '../../helpers/async'
import { BitPayError } from '../../helpers/errors'

const patience = 20_000
const longestReason = 200

const asNumber = z.catch(z.optional(z.number()), undefined)
const asDate = z.string().check(z.refine((text) => !Number.isNaN(Date.parse(text))))
const asHead = { time: asDate, expires: asDate, memo: z.string(), paymentUrl: z.string(), paymentId: z.string() }

const asOptions = z.object({
  ...asHead,
  paymentOptions: z.array(
    z.object({
      chain: z.string(),
      currency: z.string(),
      network: z.string(),
      estimatedAmount: z.number(),
      requiredFeeRate: z.number(),
      minerFee: z.number(),
      decimals: z.number(),
      selected: z.boolean(),
    }),
  ),
})
const asRequest = z.object({
  ...asHead,
  chain: z.string(),
  network: z.string(),
  currency: z.optional(z.string()),
  instructions: z.array(
    z.object({
      type: z.string(),
      requiredFeeRate: asNumber,
      // in the smallest unit; beyond safe numbers nobody knows what was meant
      outputs: z.optional(z.array(z.object({ amount: z.int().check(z.nonnegative()), address: z.string(), invoiceID: z.optional(z.string()) }))),
      value: asNumber,
      to: z.optional(z.string()),
      data: z.optional(z.string()),
      gasPrice: asNumber,
    }),
  ),
})
const asVerification = z.object({
  payment: z.object({ currency: z.string(), chain: z.string(), transactions: z.array(z.object({ tx: z.string() })) }),
  memo: z.string(),
})

/** The payment processor's side of an invoice: every question goes to the invoice's own address. */
export function askInvoiceServer(uri: string) {
  async function ask(kind: string, body?: object): Promise<unknown> {
    return await runWithTimeout(exchange(kind, body), patience, new NetworkError(`Cannot reach ${domainOf(uri) ?? uri}`))
  }
  async function exchange(kind: string, body?: object): Promise<unknown> {
    const mediaType = `application/${kind}`
    const response = await fetch(uri, {
      method: body == null ? 'GET' : 'POST',
      headers: { [body == null ? 'Accept' : 'Content-Type']: mediaType, 'x-paypro-version': '2' },
      body: body && JSON.stringify(body),
    })
    if (response.status === 200) return await response.json().catch(() => undefined) // a web page fails the check of the answer
    const text = await response.text()
    throw new BitPayError('FetchFailed', {
      header: kind,
      statusCode: String(response.status),
      text: /doctype html/i.test(text) ? '' : `: ${text.slice(0, longestReason)}`,
      errorData: { uri, answer: text },
    })
  }
  return {
    fetchOptions: async () => asOptions.parse(await ask('payment-options')),
    fetchRequest: async (chain: string) => asRequest.parse(await ask('payment-request', { chain, currency: chain })),
    verify: async (chain: string, tx: string, weightedSize: number) =>
      asVerification.parse(await ask('payment-verification', { chain, currency: chain, transactions: [{ tx, weightedSize }] })),
  }
}
