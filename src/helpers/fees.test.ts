/*
 * Checks how a network fee is shown: its amount in both currencies, the style that warns of a high
 * fee, and the choice between a token's own fee and that of its parent currency. The rates are
 * made up so that the sums can be followed by hand.
 */
import { convertToCryptoFee, convertTransactionFeeToDisplayFee } from './fees'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'

const wallet = { fiatCurrencyCode: 'iso:EUR', currencyInfo: { currencyCode: 'ETH' } } as ZelkCurrencyWallet

const ether = { name: 'ETH', multiplier: '1000000000000000000', symbol: 'Ξ' }
const gwei = { name: 'Gwei', multiplier: '1000000000' }
/**
 * The dollar rate decides the style and the euro rate the amount: 0.002 ETH are 2 dollars, shown
 * as 1.80 euros.
 */
const rates = { 'ETH_iso:EUR': '900', 'ETH_iso:USD': '1000' }

// The limits of 2 and 5 dollars still belong to the calmer style; a single wei more changes it,
// though the rounded euros stay the same.
test.each([
  ['2000000000000000', '1.80', undefined], // exactly 2 dollars
  ['2000000000000001', '1.80', 'warningText'],
  ['5000000000000000', '4.50', 'warningText'],
  ['5000000000000001', '4.50', 'dangerText'],
])('a fee of %s wei is shown as %s euros, style %s', (networkFee, fiatAmount, fiatStyle) => {
  const fee = convertTransactionFeeToDisplayFee(wallet, rates, { networkFee }, ether, ether)
  expect(fee).toMatchObject({ fiatSymbol: '€', fiatAmount, fiatStyle, cryptoSymbol: 'Ξ', nativeCryptoAmount: networkFee })
  // Sixteen digits of wei after two zeros make up the eighteen decimals of ether, so no digit may
  // get lost.
  expect(fee.cryptoAmount).toBe(`0.00${networkFee.replace(/0+$/, '')}`)
})

test("shows a token's fee in the parent currency, and no fee as 0", () => {
  const show = (transaction: { networkFee: string; parentNetworkFee?: string }) => convertTransactionFeeToDisplayFee(wallet, rates, transaction, gwei, ether)
  expect(show({ networkFee: '0', parentNetworkFee: '21000000000001' })).toMatchObject({ cryptoAmount: '21000.000000001', cryptoSymbol: '' })
  // An empty parent fee counts as missing, so the transaction's own 5000000000 wei show as 5 Gwei.
  expect(show({ networkFee: '5000000000', parentNetworkFee: '' })).toMatchObject({ cryptoAmount: '5' })
  expect(convertToCryptoFee('21000000000001', gwei.multiplier, ether.multiplier)).toBe('21000.000000001')
  expect(show({ networkFee: '0' })).toEqual({ fiatAmount: '0', cryptoAmount: '0', nativeCryptoAmount: '0' })
})
