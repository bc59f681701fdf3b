/*
 * Finds a wallet's address by its number: the first from the stored keys, later ones from the
 * extended public key alone.
 */
import { hexToBytes } from '@noble/hashes/utils.js'

import type { KeyForm } from './KeyForm'
import type { WalletKeys } from './keys/makeKeys'
import { readExtendedKey } from './keys/makeKeys'

/** A wallet's addresses, of which only some currencies use more than the first. */
export function addressAt(form: KeyForm, keys: WalletKeys, index: number): string {
  const { format, xpub } = keys
  // Without an xpub the index is ignored, and any number gives the first address.
  if (index === 0 || xpub == null) return form.toAddress({ privateKey: hexToBytes(keys.privateKey), publicKey: hexToBytes(keys.publicKey) }, format)
  // The same two steps as `/0/${index}` in `privateKeyAt`; if they differed, the seed would make
  // keys for other addresses.
  const { publicKey } = readExtendedKey(xpub, format).deriveChild(0).deriveChild(index)
  if (publicKey == null) throw new Error('This extended key is damaged')
  return form.toAddress({ privateKey: new Uint8Array(), publicKey }, format)
}
