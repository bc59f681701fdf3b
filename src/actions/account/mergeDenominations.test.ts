import { mergeDenominations } from './readInitData'

const bitcoin = { name: 'BTC', multiplier: '100000000', symbol: '₿' }
const millibitcoin = { name: 'mBTC', multiplier: '100000' }

test.each([
  ['no choice', {}, bitcoin],
  ['the same unit without its symbol', { BTC: { name: 'BTC', multiplier: '100000000' } }, bitcoin],
  ['another unit, which has no symbol', { BTC: millibitcoin }, millibitcoin],
])('%s', (_, choices, expected) => {
  expect(mergeDenominations({ bitcoin: { BTC: bitcoin } }, { bitcoin: choices })).toEqual({ bitcoin: { BTC: expected } })
})
