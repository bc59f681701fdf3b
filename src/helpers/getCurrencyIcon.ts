import { ZELK_CONTENT_SERVER } from './constants'

/** Addresses of a currency's picture, in colour and in plain grey. Tokens are known by their contract. */
export function getCurrencyIcon(pluginId: string, contractAddress = pluginId): { symbolImage: string; symbolImageDarkMono: string } {
  const base = `${ZELK_CONTENT_SERVER}/currencyIcons/${pluginId.toLowerCase()}/${contractAddress.toLowerCase().replace('0x', '')}`
  return { symbolImage: `${base}.png`, symbolImageDarkMono: `${base}_dark.png` }
}
