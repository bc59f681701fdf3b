/*
 * Runs whole wallets in one shared test world to check how described and enabled tokens show up in
 * balances, amounts and links. Every test makes its own wallet there, and the world is closed
 * once, after the last of them. Only then is its list of errors checked, so an error from any test
 * counts.
 */
import { makeTestWallets, settle } from '../testing/makeTestWallets'

const world = makeTestWallets()
afterAll(() => {
  world.close()
  expect(world.errors).toEqual([])
})
const hexAddress = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed'

test('custom tokens are known at once and after a restart', async () => {
  const wallet = await world.makeTestWallet('polygon')
  const contractAddress = '0x1111111111111111111111111111111111111111'
  await wallet.addCustomToken({ currencyCode: 'OWN', currencyName: 'Own', contractAddress, denominations: [], multiplier: '1000', denomination: '1000' })
  await wallet.enableTokens(['OWN'])
  await world.control.payIn({ pluginId: 'polygon', address: (await wallet.getReceiveAddress()).publicAddress, amount: '1500', asset: contractAddress })
  await settle()
  // The second wallet has the same keys and stays paused, so it can answer only from what the
  // first one stored. A multiplier of 1000 means three digits, which turns 1500 into 1.5.
  const again = await world.makeTestWallet('polygon', { keys: wallet.keys, paused: true })
  expect(again.balances.OWN).toBe('1500')
  expect(await again.nativeToDenomination('1500', 'OWN')).toBe('1.5')
})

test('a token needs a contract; the latest name of a contract counts', async () => {
  const wallet = await world.makeTestWallet('ethereum')
  const contractAddress = '0x1111111111111111111111111111111111111111'
  const describe = (currencyCode: string, address = contractAddress) => ({
    currencyCode,
    currencyName: '',
    contractAddress: address,
    denominations: [],
    multiplier: '10',
    denomination: '10',
  })
  // Without one its balance would be that of the chain's own currency.
  for (const address of ['', '0x', hexAddress.replace('1B', '1b')]) await expect(wallet.addCustomToken(describe('NIL', address))).rejects.toThrow('contract')
  // The codes differ, so both tokens are kept although they share a contract. The newer one stands
  // first in the list, and the link takes its code.
  await wallet.addCustomToken(describe('OLD'))
  await wallet.addCustomToken(describe('NEW'))
  const link = `ethereum:${contractAddress}@1/transfer?address=${hexAddress}`
  expect(await wallet.parseUri(link)).toMatchObject({ currencyCode: 'NEW' })
})

test('a token that is switched on while money comes in hides none of it', async () => {
  const wallet = await world.makeTestWallet('ethereum')
  await settle()
  const before = BigInt(wallet.balances.ETH)
  await wallet.changePaused(true)
  await world.control.payIn({ pluginId: 'ethereum', address: (await wallet.getReceiveAddress()).publicAddress, amount: '5' })
  // Enabling a token changes the balances again, so the watcher has to remove itself first or it
  // would be called once more.
  const unwatch = wallet.watch('balances', () => {
    unwatch()
    void wallet.enableTokens(['USDC'])
  })
  await wallet.changePaused(false)
  await settle()
  expect(wallet.balances).toEqual({ ETH: String(before + 5n), USDC: '0' })
})
