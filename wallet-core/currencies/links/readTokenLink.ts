/*
 * Reads a link that describes a token into a token entry, or gives undefined when its prefix,
 * contract address, symbol or decimals do not fit.
 */
import type { Link } from './splitLink'
import type { ZelkMetaToken } from '../../../core-shim/types/currencyInfo'
import { readHexAddress } from '../addresses/hexAddress'

/** "ethereum:token-0x…?symbol=ABC&name=Abc&decimals=18" describes a token to add. */
export function readTokenLink({ path, params }: Link): ZelkMetaToken | undefined {
  const contractAddress = readHexAddress(path.replace('token-', ''))
  // An absent symbol becomes empty text, which the pattern below refuses.
  const { symbol = '', name = symbol, decimals = '18' } = params
  if (!path.startsWith('token-') || contractAddress == null || !/^[0-9A-Z]+$/i.test(symbol) || !/^\d{1,2}$/.test(decimals)) return
  const currencyCode = symbol.toUpperCase()
  return { currencyCode, currencyName: name, contractAddress, denominations: [{ name: currencyCode, multiplier: `1${'0'.repeat(Number(decimals))}` }] }
}
