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

/** Measures this device, so that deriving a key takes it about as long as asked, and an attacker as long again for every guess. */
export async function measureKeyCost(io: CoreIo, milliseconds: number): Promise<KeyCost> {
  const salt = io.random(32)
  let fastest = Infinity
  // The first run is slow: the engine hasn't compiled it yet.
  for (let run = 0; run < 3; run++) {
    const start = io.now()
    await io.scrypt(salt, salt, { ...least, N: least.N / 4, dkLen: 32 })
    fastest = Math.min(fastest, io.now() - start)
  }
  const affordable = milliseconds / (Math.max(fastest, 1) * 4) // times the least cost
  const N = least.N * 2 ** Math.max(0, Math.min(Math.log2(most.N / least.N), Math.floor(Math.log2(affordable))))
  const p = Math.max(1, Math.min(most.p, Math.round((affordable * least.N) / N)))
  return { salt: base64.encode(salt), N, r: least.r, p }
}
