/*
 * Builds the key form of a Bitcoin-like currency from its few distinguishing bytes and prefixes.
 * `toKey` and `toScript` settle how a hash is spelled, and making addresses, reading them and
 * reading scripts all go through these two. So an address typed in by hand and one found in an
 * output's script come out the same and can be compared as text.
 */
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'
import { bech32, bech32m } from '@scure/base'

import { isCashAddress, writeCashAddress } from '../addresses/cashAddress'
import { base58check, hash160 } from '../addresses/checksummed'
import type { KeyForm, ReadAddress } from '../KeyForm'

interface BitcoinBytes {
  coinType: number
  key: number // first byte of an address that pays to a key
  script: number[] // … to a script; addresses with a later one are rewritten with the first
  secret: number // … of a private key
  segwit?: string // prefix of its bech32 addresses
  cash?: string // prefix of its cash addresses
}

/**
 * Version 0 goes with bech32 and 20 or 32 bytes, version 1 with bech32m and 32 bytes; the rest is
 * refused.
 */
function readSegwit(text: string, prefix: string): ReadAddress | undefined {
  const read = (coder: typeof bech32, isVersion: (version: number) => boolean) => {
    const found = coder.decodeUnsafe(text)
    // The first word is the version by itself. It has to go before the 5-bit words are joined into
    // bytes.
    const program = found?.prefix === prefix && isVersion(found.words[0]) ? coder.fromWordsUnsafe(found.words.slice(1)) : undefined
    return program ? program.length : 0
  }
  const length = read(bech32, (version) => version === 0)
  if (length === 20 || length === 32 || read(bech32m, (version) => version === 1) === 32) return { publicAddress: text.toLowerCase() }
}

export function bitcoinForm({ coinType, key, script, secret, segwit, cash }: BitcoinBytes): KeyForm {
  const toKey = (hash: Uint8Array) => (cash != null ? writeCashAddress(cash, 0, hash) : base58check.write([key], hash))
  const toScript = (hash: Uint8Array) => (cash != null ? writeCashAddress(cash, 8, hash) : base58check.write([script[0]], hash))
  // The paths end at the account. `/0/index` is added when a key or address is derived, which the
  // xpub can do too because those steps aren't hardened.
  const bip44 = `m/44'/${coinType}'/0'`

  return {
    curve: 'secp256k1',
    paths: segwit == null ? { bip44 } : { bip84: `m/84'/${coinType}'/0'`, bip49: `m/49'/${coinType}'/0'`, bip44 },
    changing: true,
    toAddress({ publicKey }, format) {
      const hash = hash160(publicKey)
      if (format === 'bip44' || segwit == null) return toKey(hash)
      // Pays to the hash of a small script: version 0, then a push of the 20 bytes of the key's
      // hash.
      if (format === 'bip49') return toScript(hash160(Uint8Array.of(0, 20, ...hash)))
      return bech32.encode(segwit, [0, ...bech32.toWords(hash)])
    },
    readAddress(text) {
      if (cash != null) {
        const bare = text.toLowerCase().replace(`${cash}:`, '')
        if (isCashAddress(cash, bare)) return { publicAddress: bare }
      }
      const bytes = base58check.read(text)
      // A bech32 text fails as base58check and lands here. 21 bytes are one for the kind and 20 of
      // hash.
      if (bytes?.length !== 21) return segwit == null ? undefined : readSegwit(text, segwit)
      const isKey = bytes[0] === key
      if (!isKey && !script.includes(bytes[0])) return
      const publicAddress = isKey ? toKey(bytes.slice(1)) : toScript(bytes.slice(1))
      // Litecoin's older "3…" address comes back as "M…", with the text given kept as
      // `legacyAddress`.
      return publicAddress === text ? { publicAddress } : { publicAddress, legacyAddress: text }
    },
    readScript(script) {
      // Hex has two digits a byte, so `.{40}` is a hash of 20 bytes. Scripts of other shapes give
      // undefined.
      const hex = bytesToHex(script)
      const match = (pattern: RegExp) => hexToBytes(pattern.exec(hex)?.[1] ?? '')
      const keyHash = match(/^76a914(.{40})88ac$/)
      const scriptHash = match(/^a914(.{40})87$/)
      const program = match(/^00(?:14|20)(.{40}|.{64})$/)
      if (keyHash.length > 0) return toKey(keyHash)
      if (scriptHash.length > 0) return toScript(scriptHash)
      if (program.length > 0 && segwit != null) return bech32.encode(segwit, [0, ...bech32.toWords(program)])
    },
    readKey(text) {
      const bytes = base58check.read(text)
      // One kind byte, 32 of key and a final 1, which marks a compressed public key. Without that
      // mark the key belongs to another address than the one `curves` would lead to.
      if (bytes?.length === 34 && bytes[0] === secret && bytes[33] === 1) return bytes.slice(1, 33)
    },
  }
}
