import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js'

import type { Output } from './Holding'
import { PaymentRefusedError } from '../../core-shim/types/errors'
import { curves } from '../currencies/keys/curves'
import type { FioAction } from '../fio/registry'
import type { CoreIo } from '../io'

/** What goes in equals what goes out; the fee of a token payment comes from the first payer's own currency. */
export interface Payment {
  chain: string
  asset: string
  fee: string
  from: Array<{ address: string; nonce: number; amount: string }>
  to: Output[]
  replaces?: string // the waiting payment whose place it takes
  action?: FioAction // what the fee pays for
  consents?: number // further signatures, of owners who pay nothing
  mark?: string // tells apart what is the same otherwise
}
export interface SignedPayment {
  txid: string
  payment: Payment
  publicKeys: string[] // of the payers, in their order, and of who consents; their signatures are good
}

// The two kinds of public keys differ in length.
const curveOf = (publicKey: string) => (publicKey.length === 66 ? curves.secp256k1 : curves.ed25519)

/** A time would not do: two tabs make their payments anew in the same moment, when their wallet changes. */
export const makeMark = ({ random }: CoreIo): string => bytesToHex(random(8))

export const writePayment = (payment: Payment): string => bytesToHex(utf8ToBytes(JSON.stringify(payment)))
export const readPayment = (hex: string): Payment => JSON.parse(new TextDecoder().decode(hexToBytes(hex)))
export const txidOf = (unsignedHex: string): string => bytesToHex(sha256(hexToBytes(unsignedHex)))

/** One key pair for each payer. */
export function signPayment(unsignedHex: string, keys: Array<{ privateKey: string; publicKey: string }>): string {
  const signatures = keys.map(({ privateKey, publicKey }) => [publicKey, bytesToHex(curveOf(publicKey).sign(hexToBytes(unsignedHex), hexToBytes(privateKey)))])
  return bytesToHex(utf8ToBytes(JSON.stringify([readPayment(unsignedHex), ...signatures])))
}

export function readSignedPayment(signedHex: string): SignedPayment {
  try {
    const [payment, ...signatures]: [Payment, ...Array<[string, string]>] = JSON.parse(new TextDecoder().decode(hexToBytes(signedHex)))
    const unsignedHex = writePayment(payment)
    const isGood = ([publicKey, signature]: [string, string]) =>
      curveOf(publicKey).verify(hexToBytes(signature), hexToBytes(unsignedHex), hexToBytes(publicKey))
    if (signatures.length === payment.from.length + (payment.consents ?? 0) && signatures.every(isGood)) {
      return { txid: txidOf(unsignedHex), payment, publicKeys: signatures.map(([publicKey]) => publicKey) }
    }
  } catch {
    // not even a payment
  }
  throw new PaymentRefusedError('The network refused the payment: bad signature')
}
