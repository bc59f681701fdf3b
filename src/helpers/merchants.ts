import { EnvConfig } from './EnvConfig'
import { domainOf } from '../../core-shim/types/domainOf'

// In local builds and browser tests the app's own server plays the merchants.
const isLocal = process.env.EXPO_PUBLIC_SERVERS?.startsWith('/') ?? false

/** Whose invoices are paid by a protocol of their own. */
export const INVOICE_DOMAIN = isLocal ? 'localhost' : 'invoices.example'

/** Bitcoin cards are bought there, and redeemed with the key of a partner. */
export const VOUCHER_HOST = 'vouchers.example'
export const VOUCHER_SERVICE = isLocal ? `${process.env.EXPO_PUBLIC_SERVERS}/vouchers` : `https://${VOUCHER_HOST}`
export const VOUCHER_KEY = EnvConfig.AZTECO_API_KEY ?? (isLocal ? 'local.php' : undefined)

const hostnameOf = (url: string) => domainOf(url)?.replace(/:\d+$/, '').toLowerCase()

/** Whether an invoice asks for coins of the test network. */
export const isTestInvoice = (url: string): boolean => hostnameOf(url) === `test.${INVOICE_DOMAIN}`

/** An invoice belongs to whoever holds the host of its address, whatever else the address says. */
export function isProcessorInvoice(url: string): boolean {
  const hostname = hostnameOf(url)
  return hostname === INVOICE_DOMAIN || hostname?.endsWith(`.${INVOICE_DOMAIN}`) === true
}
