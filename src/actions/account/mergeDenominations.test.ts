import { mergeDenominations } from './mergeDenominations'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { SYNCED_ACCOUNT_DEFAULTS } from '../../state/settingsFiles/syncedAccountDefaults'

const bitcoin = { name: 'BTC', multiplier: '100000000', symbol: '₿' }
const millibitcoin = { name: 'mBTC', multiplier: '100000' }

test.each([
  ['no choice', undefined, bitcoin],
  ['the same unit without its symbol', { name: 'BTC', multiplier: '100000000' }, bitcoin],
  ['another unit, which has no symbol', millibitcoin, millibitcoin],
])('%s', (_, choice, expected) => {
  const settings = { ...SYNCED_ACCOUNT_DEFAULTS, denominationSettings: { bitcoin: choice == null ? {} : { BTC: choice } } }
  expect(mergeDenominations({} as ZelkAccount, { bitcoin: { BTC: bitcoin } }, settings)).toEqual({ bitcoin: { BTC: expected } })
})
