/*
 * Checks the offered wallets against a made-up account whose config holds just the fields that the
 * listing reads. A small helper strips the common prefix from the wallet types, so that each
 * expectation reads as a plain list in its order.
 */
import { getCreateWalletType, getCreateWalletTypes } from './createWalletTypes'
import type { ZelkAccount } from '../../core-shim/types/account'

/**
 * Deliberately neither in the expected order nor by name, so that an unsorted result would fail.
 */
const currencies = { zebra: 'ZBR', aardvark: 'AAR', fio: 'FIO', hedera: 'HBAR', ethereum: 'ETH', bitcoin: 'BTC' }
const account = {
  currencyConfig: Object.fromEntries(
    Object.entries(currencies).map(([pluginId, currencyCode]) => [
      pluginId,
      { currencyInfo: { pluginId, currencyCode, displayName: pluginId, walletType: `wallet:${pluginId}` } },
    ]),
  ),
} as unknown as ZelkAccount
const offered = (filterActivation?: boolean) => getCreateWalletTypes(account, filterActivation).map(({ walletType }) => walletType.replace('wallet:', ''))

test('offers wallets in order, bitcoin in two kinds', () => {
  expect(offered()).toEqual(['bitcoin-bip49', 'bitcoin-bip44', 'ethereum', 'hedera', 'aardvark', 'fio', 'zebra'])
  // The sort works in place, so this makes sure that it never reaches the account's own config.
  expect(Object.keys(account.currencyConfig)).toEqual(Object.keys(currencies))
})

test('leaves out what needs an activation, and FIO while it is off', () => {
  // The flag is read at each call, so it works without loading the module again; it is put back
  // for the tests that follow.
  globalThis.isFioDisabled = true
  expect(offered(true)).toEqual(['bitcoin-bip49', 'bitcoin-bip44', 'ethereum', 'aardvark', 'zebra'])
  globalThis.isFioDisabled = false
})

test('finds one offer by its code', () => {
  // The lookup ignores the case of the asked code and gives bitcoin as one offer, not as two
  // kinds.
  expect(getCreateWalletType(account, 'btc')).toMatchObject({ currencyName: 'bitcoin', walletType: 'wallet:bitcoin', currencyCode: 'BTC' })
  expect(getCreateWalletType(account, 'DOGE')).toBeNull()
})
