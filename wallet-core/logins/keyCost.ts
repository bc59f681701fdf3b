import { base64 } from '@scure/base'

import type { CoreIo } from '../io'

/** What turns a password into a key: scrypt's salt and parameters. */
export interface KeyCost {
  salt: string
  N: number
  r: number
  p: number
}

const least = { N: 16384, r: 8, p: 1 }
const most = { N: 65536, p: 16 } // 64 MB of memory, which every phone can spare

const small = least.N / 16

/** Measures this device, so that deriving a key takes it about as long as asked, and an attacker as long again for every guess. */
export async function measureKeyCost(io: CoreIo, milliseconds: number): Promise<KeyCost> {
  const salt = io.random(32)
  async function time(N: number) {
    const start = io.elapsed()
    await io.scrypt(salt, salt, { ...least, N, dkLen: 32 })
    return io.elapsed() - start
  }
  // What every derivation takes to begin with is in both and falls out.
  const first = [await time(small), await time(least.N)]
  const second = [await time(small), await time(least.N)]
  const difference = Math.min(first[1], second[1]) - Math.min(first[0], second[0])
  const affordable = milliseconds / Math.max(1, (difference * 16) / 15) // times the least cost

  const N = least.N * 2 ** Math.max(0, Math.min(Math.log2(most.N / least.N), Math.floor(Math.log2(affordable))))
  const p = Math.max(1, Math.min(most.p, Math.round((affordable * least.N) / N)))
  return { salt: base64.encode(salt), N, r: least.r, p }
}

/** The cost as it comes from a server. A low one would make the password easy to guess, a huge one stop the app. */
export function checkKeyCost(cost: KeyCost): KeyCost {
  const { N, r, p } = cost
  const isSafe = Number.isInteger(Math.log2(N)) && N >= least.N && N <= most.N && r === least.r && Number.isInteger(p) && p >= least.p && p <= most.p
  if (!isSafe) throw new Error('The login server asks for a key that is not safe')
  return cost
}
