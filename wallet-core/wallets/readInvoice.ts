import { domainOf } from '../../core-shim/types/domainOf'
import { NetworkError } from '../../core-shim/types/errors'
import type { ZelkSpendTarget } from '../../core-shim/types/transaction'
import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'
import { readMessage } from '../currencies/links/readMessage'

const patience = 20_000

async function download(url: string, domain: string): Promise<Uint8Array> {
  const stopper = new AbortController()
  const timer = setTimeout(() => stopper.abort(), patience)
  const unreachable = () => {
    throw new NetworkError(`Cannot reach ${domain}`)
  }
  try {
    const response = await fetch(url, { headers: { accept: 'application/bitcoin-paymentrequest' }, signal: stopper.signal }).catch(unreachable)
    if (!response.ok) throw new Error(`${domain} answered with error ${response.status}`)
    return new Uint8Array(await response.arrayBuffer().catch(unreachable))
  } finally {
    clearTimeout(timer)
  }
}

/** Fetches a payment request (BIP70). The merchant is whoever holds the address's domain. */
export async function readInvoice({ pluginId, form, invoices }: CurrencyPlugin, url: string, now: number) {
  const domain = domainOf(url)
  if (domain == null || !invoices || form.readScript == null) throw new Error('This wallet cannot pay the invoice')
  const [body = new Uint8Array()] = readMessage(await download(url, domain)).bytes(4)
  const details = readMessage(body)
  // Scripts look alike on both networks, and a test must not cost real coins.
  if ((details.text(1) || 'main') !== (pluginId === 'bitcointestnet' ? 'test' : 'main')) throw new Error('This invoice is for another network')
  const expires = Number(details.number(4))
  if (expires > 0 && expires * 1000 < now) throw new Error('This invoice has expired')

  const outputs = details.bytes(2).map(readMessage)
  const spendTargets: ZelkSpendTarget[] = outputs.map((output) => {
    const publicAddress = form.readScript?.(output.bytes(2)[0] ?? new Uint8Array())
    if (publicAddress == null) throw new Error('This wallet cannot pay the invoice')
    return { publicAddress, nativeAmount: output.number(1).toString() }
  })
  if (spendTargets.length === 0) throw new Error('This invoice asks for nothing')
  const nativeAmount = outputs.reduce((sum, output) => sum + output.number(1), 0n).toString()
  return { domain, memo: details.text(5), nativeAmount, spendTargets }
}
