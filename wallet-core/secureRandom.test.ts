import { secureRandom } from './secureRandom'

test('fills any size, and never goes on without a secure source', () => {
  const bytes = secureRandom(100_000)
  expect([bytes.length, new Set(bytes.slice(-5000)).size]).toEqual([100_000, 256])
  const source = jest.replaceProperty(globalThis, 'crypto', {} as Crypto)
  expect(() => secureRandom(1)).toThrow('secure source')
  source.restore()
})
