import { convertTransactionFeeToDisplayFee } from './fees'
import { calculateFiatBalance, getAvailableBalance, getReceiveAddresses, getWalletFiat, getWalletName } from './wallets'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'

const wallet = (fields: Partial<ZelkCurrencyWallet>, pluginId = 'ethereum', currencyCode = 'ETH') =>
  ({ name: 'Savings', fiatCurrencyCode: 'iso:EUR', balances: {}, currencyInfo: { pluginId, currencyCode }, ...fields }) as ZelkCurrencyWallet

const ether = { name: 'ETH', multiplier: '1000000000000000000', symbol: 'Ξ' }
const gwei = { name: 'Gwei', multiplier: '1000000000' }
const rates = { 'ETH_iso:EUR': '900', 'ETH_iso:USD': '1000' }

test.each([
  ['2000000000000000', '1.80', undefined], // exactly 2 dollars
  ['2000000000000001', '1.80', 'warningText'],
  ['5000000000000000', '4.50', 'warningText'],
  ['5000000000000001', '4.50', 'dangerText'],
])('a fee of %s wei is shown as %s euros, style %s', (networkFee, fiatAmount, fiatStyle) => {
  const fee = convertTransactionFeeToDisplayFee(wallet({}), rates, { networkFee }, ether, ether)
  expect(fee).toMatchObject({ fiatSymbol: '€', fiatAmount, fiatStyle, cryptoSymbol: 'Ξ', nativeCryptoAmount: networkFee })
  expect(fee.cryptoAmount).toBe(`0.00${networkFee.replace(/0+$/, '')}`)
})

test("shows a token's fee in the parent currency, and no fee as 0", () => {
  const show = (transaction: { networkFee: string; parentNetworkFee?: string }) =>
    convertTransactionFeeToDisplayFee(wallet({}), rates, transaction, gwei, ether)
  expect(show({ networkFee: '0', parentNetworkFee: '21000000000001' })).toMatchObject({ cryptoAmount: '21000.000000001', cryptoSymbol: '' })
  expect(show({ networkFee: '5000000000', parentNetworkFee: '' })).toMatchObject({ cryptoAmount: '5' })
  expect(show({ networkFee: '0' })).toEqual({ fiatAmount: '0', cryptoAmount: '0', nativeCryptoAmount: '0' })
})

test('values a balance in the fiat of its wallet', () => {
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
