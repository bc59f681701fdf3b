/*
 * Turns the web address of an invoice into spend targets. readInvoice first checks the address and
 * the currency, so nothing is fetched for a wallet that can't pay; download then gets the bytes
 * within a time limit. They are read as nested messages: field 4 of the request holds the details,
 * and field 2 of the details repeats once per output.
 */
import { domainOf } from '../../core-shim/types/domainOf'
import { NetworkError } from '../../core-shim/types/errors'
import type { ZelkSpendTarget } from '../../core-shim/types/transaction'
import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'
import { readMessage } from '../currencies/links/readMessage'

const patience = 20_000

async function download(url: string, domain: string) {
  const stopper = new AbortController()
  // The timer runs until the finally block, so the limit covers reading the body as well as
  // waiting for the headers.
  const timer = setTimeout(() => stopper.abort(), patience)
  const unreachable = () => {
    throw new NetworkError(`Cannot reach ${domain}`)
  }
  try {
    const response = await fetch(url, { headers: { accept: 'application/bitcoin-paymentrequest' }, signal: stopper.signal }).catch(unreachable)
    // An answer with an error status stays a plain Error; only a failed or aborted transfer
    // becomes a NetworkError.
    if (!response.ok) throw new Error(`${domain} answered with error ${response.status}`)
    return { body: new Uint8Array(await response.arrayBuffer().catch(unreachable)), source: response.url || url }
  } finally {
    clearTimeout(timer)
  }
}

/** Fetches a payment request (BIP70). The merchant is whoever answers in the end: anybody's address may send on to a stranger. */
export async function readInvoice({ pluginId, form, invoices }: CurrencyPlugin, url: string) {
  const asked = domainOf(url)
  if (asked == null || !invoices || form.readScript == null) throw new Error('This wallet cannot pay the invoice')
  const { body, source } = await download(url, asked)
  const domain = domainOf(source)
  if (domain == null) throw new Error('This wallet cannot pay the invoice')
  const details = readMessage(readMessage(body).bytes(4)[0] ?? new Uint8Array())
  // Scripts look alike on both networks, and a test must not cost real coins.
  if ((details.text(1) || 'main') !== (pluginId === 'bitcointestnet' ? 'test' : 'main')) throw new Error('This invoice is for another network')

  const outputs = details.bytes(2).map(readMessage)
  const spendTargets: ZelkSpendTarget[] = outputs.map((output) => {
    const publicAddress = form.readScript?.(output.bytes(2)[0] ?? new Uint8Array())
    if (publicAddress == null) throw new Error('This wallet cannot pay the invoice')
    return { publicAddress, nativeAmount: output.number(1).toString() }
  })
  if (spendTargets.length === 0) throw new Error('This invoice asks for nothing')
  // Summed as bigint, so large amounts stay exact: 300n and 70000n give '70300'.
  const nativeAmount = outputs.reduce((sum, output) => sum + output.number(1), 0n).toString()
  // Seconds become milliseconds; a time of 0 ends up as undefined, which means no expiry.
  const expires = 1000 * Number(details.number(4)) || undefined
  return { domain, expires, memo: details.text(5), nativeAmount, spendTargets }
}
