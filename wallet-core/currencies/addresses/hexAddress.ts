/*
 * Writes the checksum of a hex address into the case of its letters, and reads addresses by
 * writing them anew and comparing.
 */
import { keccak_256 } from '@noble/hashes/sha3.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

/** Upper and lower case as a checksum: EIP-55, with a chain's number EIP-1191. */
export function writeHexAddress(address: string, chainId?: number): string {
  const digits = address.slice(2).toLowerCase()
  // The hash is taken over lower case, so the spelling given has no influence.
  const hash = bytesToHex(keccak_256(utf8ToBytes(chainId == null ? digits : `${chainId}0x${digits}`)))
  return '0x' + Array.from(digits, (digit, i) => (hash[i] >= '8' ? digit.toUpperCase() : digit)).join('')
}

export function readHexAddress(text: string, chainId?: number): string | undefined {
  if (!/^0x[0-9a-f]{40}$/i.test(text)) return
  const digits = text.slice(2)
  const oneCase = digits === digits.toLowerCase() || digits === digits.toUpperCase()
  const address = writeHexAddress(text, chainId)
  // One case carries no checksum and passes. Mixed case must fit the chain's checksum or plain
  // EIP-55; the answer is always in the chain's spelling.
  if (oneCase || digits === address.slice(2) || digits === writeHexAddress(text).slice(2)) return address
}
