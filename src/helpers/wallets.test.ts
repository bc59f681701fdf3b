import { calculateFiatBalance, getAvailableBalance, getReceiveAddresses, getWalletFiat, getWalletName } from './wallets'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'

const wallet = (fields: Partial<ZelkCurrencyWallet>, pluginId = 'ethereum', currencyCode = 'ETH') =>
  ({ name: 'Savings', fiatCurrencyCode: 'iso:EUR', balances: {}, currencyInfo: { pluginId, currencyCode }, ...fields }) as ZelkCurrencyWallet

test('values a balance in the fiat of its wallet', () => {
  const ether = { name: 'ETH', multiplier: '1000000000000000000' }
  const rates = { 'ETH_iso:EUR': '900' }
  expect(calculateFiatBalance(wallet({ balances: { ETH: '1500000000000000000000' } }), ether, rates)).toBe('1,350,000.00')
  expect(calculateFiatBalance(wallet({ balances: { ETH: '1' } }), ether, {})).toBe('0.00')
  expect(calculateFiatBalance(wallet({ balances: { ETH: '0' } }), ether, rates)).toBe('0')
})

test('counts no locked funds as available', () => {
  const balances = { FIO: '5000000000000000001', 'FIO:LOCKED': '5000000000000000000', ETH: '7', 'ETH:LOCKED': '7' }
  expect(getAvailableBalance(wallet({ balances }, 'fio', 'FIO'))).toBe('1')
  expect(getAvailableBalance(wallet({ balances }))).toBe('7')
  expect(getAvailableBalance(wallet({}, 'fio', 'FIO'))).toBe('0')
})

test('names a wallet and its fiat', () => {
  expect([wallet({}), wallet({ name: '' }), wallet({ name: null })].map(getWalletName)).toEqual(['Savings', '', 'No name'])
  expect(getWalletFiat(wallet({}))).toEqual({ fiatCurrencyCode: 'EUR', isoFiatCurrencyCode: 'iso:EUR' })
  expect(getWalletFiat(wallet({}))).toBe(getWalletFiat(wallet({})))
})

test('asks all wallets for their addresses, or for none', async () => {
  const answer = (publicAddress: string) => wallet({ getReceiveAddress: async () => ({ publicAddress }) })
  const broken = wallet({ getReceiveAddress: () => Promise.reject(new Error('offline')) })
  await expect(getReceiveAddresses({ b: answer('1'), a: answer('2') })).resolves.toEqual({ b: { publicAddress: '1' }, a: { publicAddress: '2' } })
  await expect(getReceiveAddresses({ b: answer('1'), a: broken })).rejects.toThrow('offline')
})
