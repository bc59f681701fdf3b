/*
 * Builds the key form for Ethereum-like chains, which differ in coin type, in the address checksum
 * and in whether a bare private key can be imported. Addresses made and addresses read both end in
 * `writeHexAddress` with the same `checksumId`, so they compare as text.
 */
import { secp256k1 } from '@noble/curves/secp256k1.js'
import { keccak_256 } from '@noble/hashes/sha3.js'
import { bytesToHex } from '@noble/hashes/utils.js'

import { readHexAddress, writeHexAddress } from '../addresses/hexAddress'
import type { KeyForm } from '../KeyForm'
import { readHexKey } from '../keys/readHexKey'

interface EthereumOptions {
  coinType?: number
  checksumId?: number // the chain's number, where it is part of an address's checksum
  seedsOnly?: true
}

export function ethereumForm({ coinType = 60, checksumId, seedsOnly }: EthereumOptions = {}): KeyForm {
  return {
    curve: 'secp256k1',
    paths: { bip44: `m/44'/${coinType}'/0'/0/0` },
    toAddress({ publicKey }) {
      // The hash needs the uncompressed point: 65 bytes, of which the first only marks the format.
      // The address is the last 20 of the hash's 32 bytes.
      const point = secp256k1.Point.fromBytes(publicKey).toBytes(false)
      return writeHexAddress('0x' + bytesToHex(keccak_256(point.subarray(1)).subarray(12)), checksumId)
    },
    readAddress(text) {
      const publicAddress = readHexAddress(text, checksumId)
      return publicAddress == null ? undefined : { publicAddress }
    },
    readKey: seedsOnly ? undefined : readHexKey,
  }
}
