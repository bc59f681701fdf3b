import type { Curve } from './keys/curves'

export interface KeyPair {
  privateKey: Uint8Array
  publicKey: Uint8Array
}
export interface ReadAddress {
  publicAddress: string
  legacyAddress?: string // the older spelling that was given
}

/** How a family of currencies makes keys into addresses. */
export interface KeyForm {
  curve: Curve
  /** Where a seed holds the keys, by address format. The first one is for new wallets. */
  paths: { [format: string]: string }
  /** Set when every receipt calls for a new address: the addresses lie below the path. */
  changing?: true
  /** Set when the network hands out names: `toAddress` then gives the public key as people write it. */
  named?: true
  toAddress(keys: KeyPair, format: string): string
  readAddress(text: string): ReadAddress | undefined
  /** A private key as people write it. Absent: only seeds can be imported. */
  readKey?(text: string): Uint8Array | undefined
  /** The address that an output's script pays to. */
  readScript?(script: Uint8Array): string | undefined
}
