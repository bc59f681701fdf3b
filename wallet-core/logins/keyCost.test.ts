import { checkKeyCost, measureKeyCost } from './keyCost'
import { memoryIo } from '../testing/memoryIo'

test.each([
  ['a fast phone', 20, 1, { N: 65536, p: 13 }],
  ['a slow one', 120, 1, { N: 65536, p: 2 }],
  ['a very slow one', 700, 1, { N: 16384, p: 1 }],
  ['one that takes long to begin', 120, 300, { N: 65536, p: 2 }],
  ['one without a fine clock', 0, 0, { N: 65536, p: 16 }],
])('%s takes about a second, within what is safe', async (_, leastTime, startTime, expected) => {
  let elapsed = 0
  const io = memoryIo()
  const scrypt: typeof io.scrypt = async (password, salt, { N, p, dkLen }) => {
    elapsed += startTime + (leastTime * N * p) / 16384
    return new Uint8Array(dkLen)
  }
  const cost = await measureKeyCost({ ...io, scrypt, now: () => -1e6 * elapsed, elapsed: () => elapsed }, 1000)
  expect(checkKeyCost(cost)).toMatchObject({ r: 8, ...expected })
})

test.each([{ N: 1024 }, { N: 2 ** 20 }, { N: 20_000 }, { r: 1 }, { p: 17 }, { p: 0 }, { p: 1.5 }])(
  'a server that asks for another cost than this device could have chosen is refused: %j',
  (wrong) => {
    expect(() => checkKeyCost({ salt: '', N: 65536, r: 8, p: 4, ...wrong })).toThrow('not safe')
  },
)
