import { mergeDenominations } from './readInitData'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { SYNCED_ACCOUNT_DEFAULTS } from '../../state/settings/syncedAccountDefaults'

const bitcoin = { name: 'BTC', multiplier: '100000000', symbol: '₿' }
const millibitcoin = { name: 'mBTC', multiplier: '100000' }

test.each([
  ['no choice', {}, bitcoin],
  ['the same unit without its symbol', { BTC: { name: 'BTC', multiplier: '100000000' } }, bitcoin],
  ['another unit, which has no symbol', { BTC: millibitcoin }, millibitcoin],
])('%s', (_, choices, expected) => {
  const settings = { ...SYNCED_ACCOUNT_DEFAULTS, denominationSettings: { bitcoin: choices } }
  expect(mergeDenominations({} as ZelkAccount, { bitcoin: { BTC: bitcoin } }, settings)).toEqual({ bitcoin: { BTC: expected } })
})
