/*
 * Creates an order, reads it back from the place the server names, and returns it if there is
 * nothing to sign. Otherwise it has the message signed, posts the signature and reads the order
 * once more. Each request goes through one helper that compares its origin with that of the
 * configured order site.
 */
import { originOf } from '../../../core-shim/types/originOf'
import { getOrderSite } from '../../helpers/partners/partnerSites'

interface Order {
  id?: string
  message_to_sign?: { body: string; signature_submission_url: string }
}

/** Makes an order with a partner's own server, which answers no page. Whatever else the page names as an address is refused. */
export async function runOrder(request: RequestInit, firstUrl: string, baseUrl: string, signMessage: (message: string) => Promise<string>): Promise<unknown> {
  const origin = originOf(getOrderSite() ?? '')
  const ask = async (url: string, init?: RequestInit) => {
    // Without a configured site the origin is null, and even the first request is refused.
    if (origin == null || originOf(url) !== origin) throw new Error('The order goes to a foreign server')
    // A redirect fails the call, since following one would leave the origin that was just
    // compared.
    return await fetch(url, { ...init, redirect: 'error' })
  }
  const find = (url: string) => ask(url, { method: 'GET', credentials: 'include' })

  const created = await ask(firstUrl, request)
  if (created.status !== 201) {
    const { errors: [error] = [] } = (await created.json()) as { errors?: Array<{ code: unknown; message: string }> }
    throw new Error(error == null ? `Problem creating order: Code ${created.status}` : `${String(error.code)} ${error.message}`)
  }
  const found = await find(baseUrl + (created.headers.get('Location') ?? ''))
  if (found.status !== 200) throw new Error('Problem confirming order: Code n200')
  const order: Order = await found.json()
  if (order.message_to_sign == null) return order

  const { body, signature_submission_url: path } = order.message_to_sign
  const signature = await signMessage(body)
  const headers = { Host: origin!.replace(/^.*\//, ''), 'Content-Type': '*/*' }
  const taken = await ask(baseUrl + path, { method: 'POST', headers, body: signature })
  if (taken.status !== 204) throw new Error('Could not complete transaction. Code: 470')
  const signed = await find(`${firstUrl}/${order.id ?? ''}`)
  // The signature is already accepted here, so a failed second read falls back to the order as
  // first read.
  return signed.status === 200 ? await signed.json() : order
}
