import type * as Aes from '@noble/ciphers/aes.js'
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { base64 } from '@scure/base'

import type { WcAddress } from './readWcUri'
import { NetworkError } from '../../core-shim/types/errors'

const nonceSize = 12
const longestAnswer = 1_000_000
const patience = 10_000

/** It builds large tables as it loads, which only connected wallets need. */
function makeCipher(key: Uint8Array, nonce: Uint8Array) {
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- import() would make it a download of its own
  const { gcm }: typeof Aes = require('@noble/ciphers/aes.js')
  return gcm(key, nonce)
}

/** Messages to and from a dapp by way of a relay, which can read none of them. */
export function makeRelayLine({ key, relay, topic }: WcAddress, random: (size: number) => Uint8Array) {
  /** The relay is the dapp's choice: whatever goes wrong there counts as out of reach. */
  async function ask(query: string, options?: RequestInit): Promise<unknown> {
    const stopper = new AbortController()
    const timer = setTimeout(() => stopper.abort(), patience)
    try {
      const response = await fetch(`${relay}/wc/${encodeURIComponent(topic)}?${query}`, { ...options, signal: stopper.signal })
      const text = await response.text()
      if (response.ok && text.length <= longestAnswer) return text === '' ? undefined : JSON.parse(text)
    } catch {
      // as below
    } finally {
      clearTimeout(timer)
    }
    throw new NetworkError()
  }
  function open(sealed: unknown): unknown {
    try {
      const bytes = base64.decode(String(sealed))
      return JSON.parse(new TextDecoder().decode(makeCipher(key, bytes.subarray(0, nonceSize)).decrypt(bytes.subarray(nonceSize))))
    } catch {
      return undefined // not from the dapp
    }
  }

  return {
    async send(message: object) {
      const nonce = random(nonceSize)
      const sealed = base64.encode(concatBytes(nonce, makeCipher(key, nonce).encrypt(utf8ToBytes(JSON.stringify(message)))))
      await ask('to=dapp', { method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify(sealed) })
    },
    /** What the dapp has sent from the given place on. */
    async read(from: number): Promise<unknown[]> {
      const list = await ask(`to=wallet&from=${from}`)
      return Array.isArray(list) ? list.map(open) : []
    },
  }
}
