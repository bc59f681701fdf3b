import { measureKeyCost } from './keyCost'
import { memoryIo } from '../testing/memoryIo'

test.each([
  ['a fast phone', 20, 1, { N: 65536, p: 13 }],
  ['a slow one', 120, 1, { N: 65536, p: 2 }],
  ['a very slow one', 700, 1, { N: 16384, p: 1 }],
  ['one that takes long to begin', 120, 300, { N: 65536, p: 2 }],
  ['one without a fine clock', 0, 0, { N: 65536, p: 16 }],
])('%s takes about a second, within what is safe', async (_, leastTime, startTime, expected) => {
  let now = 0
  const io = memoryIo()
  const scrypt: typeof io.scrypt = async (password, salt, { N, p, dkLen }) => {
    now += startTime + (leastTime * N * p) / 16384
    return new Uint8Array(dkLen)
  }
  expect(await measureKeyCost({ ...io, scrypt, now: () => now }, 1000)).toMatchObject({ r: 8, ...expected })
})
