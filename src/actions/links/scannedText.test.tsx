import { parseScannedUri } from './parseScannedUri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { links } from '../../../platform/links'
import { showSystemAlert } from '../../../platform/systemAlert'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { selectWallet } from '../wallets/selectWallet'
import { updateWalletsRequest } from '../wallets/updateWalletsRequest'

let mockPayment: any
jest.mock('../../navigation/Actions', () => ({
  Actions: { push: (_: string, params: unknown) => (mockPayment = params) },
  findScene: () => undefined,
}))
jest.mock('../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn(async () => {}) }))
jest.mock('../../helpers/async', () => ({ ...jest.requireActual('../../helpers/async'), snooze: () => new Promise((resolve) => setTimeout(resolve)) }))

const key = 'KyZpNDKnfs94vbrwhJneDi77V6jF64PWPF8x5cdJb8ifgg2DUc9d'
const addressOfKey = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu'

let open: TestAccount
let [bitcoin, ethereum]: ZelkCurrencyWallet[] = []
const show = jest.spyOn(OverlayHost, 'show')
const openUrl = jest.spyOn(links, 'open').mockResolvedValue()
const scan = async (wallet: ZelkCurrencyWallet, text: string) => {
  open.store.dispatch(selectWallet(wallet.id, wallet.currencyInfo.currencyCode))
  await open.store.dispatch(parseScannedUri(text))
  await new Promise((resolve) => setTimeout(resolve, 20)) // links are followed on their own
}
/** What the modal that is to come will show. */
const readModal = () => (show.mock.lastCall![0]({} as never) as any).props

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  open = await openTestAccount()
  const create = async (pluginId: string) => {
    const wallet = await open.account.createCurrencyWallet(`wallet:${pluginId}`, { name: pluginId, fiatCurrencyCode: 'iso:USD' })
    await startWallet(wallet)
    return wallet
  }
  bitcoin = await create('bitcoin')
  ethereum = await create('ethereum')
  await open.store.dispatch(updateWalletsRequest())
})
beforeEach(() => {
  mockPayment = undefined
  jest.clearAllMocks()
})
afterAll(() => open.core.close())

test('a request for a token opens a payment in that token, whatever is selected', async () => {
  const { publicAddress } = await ethereum.getReceiveAddress()
  const uri = await ethereum.encodeUri({ publicAddress, currencyCode: 'USDC', nativeAmount: '1500000' })
  await scan(ethereum, `https://deep.zelk.example/pay/${uri.replace(':', '/')}`)
  expect(mockPayment).toMatchObject({ selectedWalletId: ethereum.id, selectedCurrencyCode: 'USDC', guiMakeSpendInfo: { nativeAmount: '1500000' } })
  expect(mockPayment.guiMakeSpendInfo.spendTargets[0].publicAddress.toLowerCase()).toBe(publicAddress.toLowerCase())
  expect(open.store.getState().exchangeRates['USDC_iso:USD']).toBeDefined() // for the spending limit: no wallet shows the token

  await scan(bitcoin, uri)
  expect(showSystemAlert).toHaveBeenCalledWith('Invalid Address', 'Not a valid public address')
})

test("a shop's request is paid as it stands, one for 0 with an amount of one's own, and an expired one not at all", async () => {
  const ask = async (amounts: string[], expires?: number) => {
    const spendTargets = amounts.map((nativeAmount) => ({ publicAddress: addressOfKey, nativeAmount }))
    const invoice = {
      domain: 'shop.example',
      expires,
      memo: 'Two loaves',
      nativeAmount: String(amounts.reduce((sum, each) => sum + Number(each), 0)),
      spendTargets,
    }
    jest.spyOn(bitcoin, 'getPaymentProtocolInfo').mockResolvedValueOnce(invoice)
    mockPayment = undefined
    await scan(bitcoin, 'bitcoin:?r=https://shop.example/i/7')
    return mockPayment
  }
  const locked = { lockInputs: true, nativeAmount: '300', metadata: { name: 'shop.example' } }
  expect(await ask(['300', '0'], Date.now() + 60_000)).toMatchObject({ guiMakeSpendInfo: locked })
  const free = { lockInputs: false, nativeAmount: '', spendTargets: [{ publicAddress: addressOfKey, nativeAmount: '' }] }
  expect(await ask(['0'])).toMatchObject({ guiMakeSpendInfo: free, lockTilesMap: { address: true, wallet: true } })
  expect(await ask(['300'], Date.now() - 1)).toBeUndefined()
  expect(readModal().message).toContain('expired')
})

test('a payment that takes long to look up does not replace one that was asked for later', async () => {
  const { parseUri } = bitcoin
  jest.spyOn(bitcoin, 'parseUri').mockImplementationOnce(async (...text) => {
    await new Promise((resolve) => setTimeout(resolve, 50))
    return await parseUri(...text)
  })
  const slow = scan(bitcoin, `bitcoin:${addressOfKey}?amount=1`)
  await scan(bitcoin, `bitcoin:${addressOfKey}?amount=2`)
  await slow
  expect(mockPayment.guiMakeSpendInfo.nativeAmount).toBe('200000000')
})

test('the question about a payment closes once another one is asked for', async () => {
  jest.spyOn(bitcoin, 'parseUri').mockResolvedValueOnce({ publicAddress: addressOfKey, legacyAddress: 'old' })
  const asking = scan(bitcoin, 'old')
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(show).toHaveBeenCalledTimes(1)
  await scan(bitcoin, `bitcoin:${addressOfKey}?amount=2`)
  await asking
  expect(mockPayment.guiMakeSpendInfo.nativeAmount).toBe('200000000')
})

test('a description of a token opens the form that adds it', async () => {
  const contractAddress = '0x1111111111111111111111111111111111111111'
  await scan(ethereum, `ethereum:token-${contractAddress}?symbol=own&name=Own%20Coin&decimals=6`)
  expect(mockPayment).toEqual({ walletId: ethereum.id, contractAddress, currencyCode: 'OWN', currencyName: 'Own Coin', decimalPlaces: '6' })
})

test('the money of a private key moves once the user agrees', async () => {
  await open.core.control.payIn({ pluginId: 'bitcoin', address: addressOfKey, amount: '70000' })
  await open.core.control.makeBlock()
  const before = BigInt(bitcoin.balances.BTC)
  show.mockResolvedValueOnce('cancel')
  await scan(bitcoin, key)
  expect(BigInt(bitcoin.balances.BTC)).toBe(before)
  expect(await readModal().buttons.confirm.onPress()).toBe(true)
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(BigInt(bitcoin.balances.BTC) - before).toBeGreaterThan(60_000n)
  await expect(readModal().buttons.confirm.onPress()).rejects.toThrow() // the question stays open
})

const requestLink = (successUri: string, name = 'Shop') =>
  `zelk://x-callback-url/request-bitcoin-address?x-source=${encodeURIComponent(name)}&x-success=${encodeURIComponent(successUri)}`

test('another app gets the address that it asked for, at the page that was named', async () => {
  const { publicAddress } = await bitcoin.getReceiveAddress()
  show.mockResolvedValueOnce('confirm')
  await scan(bitcoin, requestLink('https://shop.example/done?id=50%25#top', 'Shop\u202e\n\nPress OK'))
  expect(openUrl).toHaveBeenCalledWith(`https://shop.example/done?id=50%25&address=${publicAddress}#top`)
  expect(readModal().message).toMatch(/"Shop Press OK"[^]*\n\n shop\.example$/)

  show.mockResolvedValueOnce('confirm')
  await scan(bitcoin, requestLink('shop://done'))
  expect(openUrl).toHaveBeenLastCalledWith(`shop://done?address=${publicAddress}`)

  await scan(ethereum, requestLink('shop://done'))
  expect(jest.mocked(showSystemAlert).mock.lastCall![0]).toBe('Currency Mismatch')
  for (const unsafe of ['', 'javascript://x/%0aalert(1)', 'data:text/html,x', 'https://thief.example\\@shop.example/']) await scan(bitcoin, requestLink(unsafe))
  expect(openUrl).toHaveBeenCalledTimes(2)
})
