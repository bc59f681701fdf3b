import { makeTestWallets, startWallet } from '../testing/makeTestWallets'

let world: ReturnType<typeof makeTestWallets>
beforeEach(() => {
  world = makeTestWallets()
})
afterEach(() => {
  world.close()
  expect(world.errors).toEqual([])
})

test('a new wallet finds one old payment, without a notice', async () => {
  const wallet = await world.makeTestWallet('bitcoin', { paused: true })
  expect(wallet.balances).toEqual({ BTC: '0' })
  const { publicAddress } = await wallet.getReceiveAddress()
  const events: string[] = []
  for (const event of ['newTransactions', 'transactionsChanged', 'addressChanged'] as const) wallet.on(event as 'addressChanged', () => events.push(event))
  await startWallet(wallet)
  expect(wallet.balances).toEqual({ BTC: '1000000' })
  expect(events).toEqual(['transactionsChanged', 'addressChanged'])
  expect((await wallet.getReceiveAddress()).publicAddress).not.toBe(publicAddress)
  console.log(await wallet.getTransactions({ currencyCode: 'BTC' }), JSON.stringify(wallet))
})
