/*
 * Turns a text into one parsed result for a given currency: private keys to sweep, a WalletConnect
 * link, a payment-protocol URL, a token to add, or an address with optional amount, identifier and
 * metadata. The kinds are tried in that order and the first that fits returns. Keys and
 * WalletConnect links are looked for in the raw text; splitLink then cuts up the rest, and its
 * scheme and parameters are checked before anything is taken from it.
 */
import { domainOf } from '../../../core-shim/types/domainOf'
import type { ZelkParsedUri } from '../../../core-shim/types/uri'
import { readWcUri } from '../../walletConnect/readWcUri'
import { toNative } from '../amounts'
import type { Assets } from '../assets'
import type { CurrencyPlugin } from '../CurrencyPlugin'
import { readContractLink } from './readContractLink'
import { readTokenLink } from './readTokenLink'
import type { Link } from './splitLink'
import { splitLink } from './splitLink'

const unusable = (reason: string) => new Error(`This wallet cannot use the text: ${reason}`)

export const schemesOf = ({ pluginId, schemes = [pluginId] }: CurrencyPlugin) => schemes

function checkScheme(plugin: CurrencyPlugin, { scheme, path }: Link) {
  // A bare address has no scheme and passes for every currency; whether it is one of this chain is
  // left to readAddress.
  if (scheme == null || schemesOf(plugin).includes(scheme)) return
  // Other chains of that family write "ethereum:0x…@137".
  if (scheme !== 'ethereum' || plugin.chainId == null || !/@\d/.test(path)) throw unusable(`it belongs to ${scheme}`)
}

/** Rejects whatever the wallet cannot use. */
export function parseUri(plugin: CurrencyPlugin, assets: Assets, text: string, currencyCode?: string): ZelkParsedUri {
  const { form } = plugin
  if (plugin.sweeps && form.readKey?.(text.trim()) != null) return { privateKeys: [text.trim()] }
  if (plugin.pluginId === 'ethereum' && readWcUri(text) != null) return { walletConnect: { uri: text.trim() } }
  const link = splitLink(text)
  const { path, params } = link
  checkScheme(plugin, link)
  // BIP21 marks parameters a wallet must understand with "req-". None is understood here, so a
  // single one refuses the link.
  const demand = Object.keys(params).find((name) => name.startsWith('req-'))
  if (demand != null) throw unusable(`it asks for ${demand}`)
  if (plugin.invoices && domainOf(params.r ?? '') != null) return { paymentProtocolURL: params.r }

  const token = plugin.currencyInfo.metaTokens.length > 0 && plugin.chainId != null ? readTokenLink(link) : undefined
  if (token != null) return { token }

  const payment = plugin.chainId == null ? { address: path, contract: params.contract } : readContractLink(link, plugin.chainId)
  const address = payment == null ? undefined : form.readAddress(payment.address)
  if (payment == null || address == null) throw unusable('it holds no address')

  // An amount without a contract counts in the chain's own coin, whatever currencyCode says. A
  // caller asking for USDC with "ethereum:0x…?value=5" gets assets.own here and is refused below;
  // without the value it would get USDC.
  const isOwnAmount = payment.contract == null && (payment.nativeAmount ?? params.amount) != null
  const asset = payment.contract != null ? assets.getById(payment.contract) : isOwnAmount ? assets.own : assets.get(currencyCode)
  // Its amount would pass for one of the other currency.
  if (currencyCode != null && asset.code !== currencyCode) throw unusable(`it asks for ${asset.code}`)
  // An amount from a contract link is in smallest units already, while params.amount is a decimal
  // that needs the asset's digits.
  const nativeAmount = payment.nativeAmount ?? (params.amount == null ? undefined : toNative(params.amount, asset.digits))
  if (params.amount != null && nativeAmount == null) throw unusable('its amount is wrong')

  const metadata = {
    ...(params.label == null ? {} : { name: params.label }),
    ...(params.message == null ? {} : { notes: params.message }),
    ...(params.gateway == null ? {} : { gateway: params.gateway !== 'false' }),
  }
  const uniqueIdentifier = plugin.memo == null ? undefined : (params.memo ?? params.dt ?? params.tag)
  return {
    ...address,
    currencyCode: asset.code,
    ...(nativeAmount == null ? {} : { nativeAmount }),
    ...(uniqueIdentifier == null ? {} : { uniqueIdentifier }),
    ...(Object.keys(metadata).length === 0 ? {} : { metadata }),
  }
}
