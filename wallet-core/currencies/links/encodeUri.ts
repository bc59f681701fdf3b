import type { ZelkEncodeUri } from '../../../core-shim/types/uri'
import { toCoins } from '../amounts'
import type { Assets } from '../assets'
import type { CurrencyPlugin } from '../CurrencyPlugin'
import { schemesOf } from './parseUri'

/** Rejects an address that `parseUri` would not take back. */
export function encodeUri(plugin: CurrencyPlugin, assets: Assets, { publicAddress, currencyCode, nativeAmount }: ZelkEncodeUri): string {
  const address = plugin.form.readAddress(publicAddress)?.publicAddress
  if (address == null) throw new Error('This is no address of the wallet’s currency')
  const asset = assets.get(currencyCode)
  const [scheme] = schemesOf(plugin)
  if (nativeAmount == null || nativeAmount === '') return `${scheme}:${address}`

  const amount = `amount=${toCoins(nativeAmount, asset.digits)}`
  if (asset.id === '') return `${scheme}:${address}?${amount}`
  // An amount of tokens must not pass for one of the chain's own currency.
  if (plugin.chainId == null) return `${scheme}:${address}?${amount}&contract=${asset.id}`
  return `${scheme}:${asset.id}@${plugin.chainId}/transfer?address=${address}&uint256=${nativeAmount}&${amount}`
}
