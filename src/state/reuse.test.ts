/*
 * Checks that reuse hands back the previous objects where nothing differs, and the new data where
 * something does, even if the two look much alike.
 */
import { reuse } from './reuse'

const bitcoin = { balances: { BTC: '1' }, tokens: ['A', 'B'] }
const previous = { bitcoin, ether: { balances: { ETH: '2' }, tokens: [] } }
/**
 * Equal in content but sharing no object with the original, so an identity that matches can only
 * come from reuse.
 */
const copy = (): typeof previous => JSON.parse(JSON.stringify(previous))

test('what says the same stays the same object', () => {
  expect(reuse(previous, copy())).toBe(previous)

  const next = copy()
  next.ether.balances.ETH = '3'
  const result = reuse(previous, next)
  expect(result).toEqual(next)
  expect(result.bitcoin).toBe(bitcoin)
  // The previous data itself must stay untouched.
  expect(previous.ether.balances.ETH).toBe('2')
})

test.each([
  ['another order of keys', { a: 1, b: 2 }, { b: 2, a: 1 }],
  ['a key less', { a: 1, b: undefined }, { a: 1 }],
  ['a list for a record', {}, []],
  ['another order in a list', [1, 2], [2, 1]],
  ['live objects', { date: new Date(0) }, { date: new Date(0) }],
])('%s is a change', (_, before, after) => {
  expect(reuse(before, after)).not.toBe(before)
  expect(reuse(before, after)).toEqual(after)
})
