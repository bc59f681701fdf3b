/*
 * Checks payment links in both directions. Tables of texts go through `parseUri`, first those it
 * must understand, then those it must refuse, alone or because the caller wants another currency.
 * A token link is then written with `encodeUri` and read back, and the last table covers the
 * conversion between coins and native units that links rely on.
 */
import type { ZelkMetaToken } from '../../../core-shim/types/currencyInfo'
import { toCoins, toNative } from '../amounts'
import { makeAssets } from '../assets'
import { currencyPlugins } from '../plugins'
import { encodeUri } from './encodeUri'
import { parseUri } from './parseUri'

/**
 * With no tokens passed, DAI and USDC have to come from the plug-in's own list.
 */
const parse = (pluginId: string, text: string, currencyCode?: string, tokens: ZelkMetaToken[] = []) =>
  parseUri(
    currencyPlugins[pluginId],
    makeAssets(currencyPlugins[pluginId], () => tokens),
    text,
    currencyCode,
  )
/**
 * The mixed case is a valid EIP-55 checksum, so reading returns the same spelling and the rows can
 * compare it directly.
 */
const hex = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed'
const dai = '0x6B175474E89094C44Da98b954EedeAC495271d0F'
const bitcoin = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu'

// `amount` counts coins, so 0.5 bitcoin is 50000000, while `value` and `uint256` count native
// units and may have an exponent: 15e17 is 1.5 DAI.
test.each<[string, string, object]>([
  [
    'bitcoin',
    `bitcoin:${bitcoin}?amount=0.5&label=Anna%20%26%20Ben&message=a+b`,
    { publicAddress: bitcoin, nativeAmount: '50000000', metadata: { name: 'Anna & Ben', notes: 'a b' } },
  ],
  ['bitcoin', `bitcoin:${bitcoin}?label=100%`, { publicAddress: bitcoin, metadata: { name: '100%' } }],
  ['bitcoin', `BITCOIN:${bitcoin.toUpperCase()}`, { publicAddress: bitcoin }],
  ['bitcoin', 'bitcoin:?r=https%3A%2F%2Fpay.example%2Fi%2F7', { paymentProtocolURL: 'https://pay.example/i/7' }],
  ['litecoin', '3CWFddi6m4ndiGyKqzYvsFYagqDLPVMTzC', { publicAddress: expect.stringMatching(/^M/), legacyAddress: '3CWFddi6m4ndiGyKqzYvsFYagqDLPVMTzC' }],
  ['ethereum', `ethereum:${hex}?value=2.014e18`, { publicAddress: hex, nativeAmount: '2014000000000000000', currencyCode: 'ETH' }],
  ['ethereum', `ethereum:${dai}@1/transfer?address=${hex}&uint256=15e17`, { publicAddress: hex, nativeAmount: '1500000000000000000', currencyCode: 'DAI' }],
  [
    'ethereum',
    `ethereum:token-${dai}?symbol=abc&name=Abc&decimals=2`,
    { token: { currencyCode: 'ABC', currencyName: 'Abc', contractAddress: dai, denominations: [{ name: 'ABC', multiplier: '100' }] } },
  ],
  ['polygon', `ethereum:${hex}@137`, { publicAddress: hex, currencyCode: 'MATIC' }],
  ['ripple', 'ripple:rHb9CJAWyB4rj91VRWn96DkukG4bwdtyTh?dt=77&gateway=true', { uniqueIdentifier: '77', metadata: { gateway: true } }],
])('%s reads %s', (pluginId, text, expected) => {
  // Compares only the fields a row names; others may be present.
  expect(parse(pluginId, text)).toMatchObject(expected)
})

// Many rows are near misses of accepted ones: http in place of https, nine decimals where bitcoin
// has eight, 101 digits where `toNative` stops at 100, or a chain number that is wrong or left
// out.
test.each([
  ['bitcoin', `litecoin:${bitcoin}`],
  ['bitcoin', 'ltc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu'],
  ['bitcoin', 'bitcoin:?r=http%3A%2F%2Fpay.example%2Fi%2F7'],
  ['bitcoin', `bitcoin:${bitcoin}?amount=1e3`],
  ['bitcoin', `bitcoin:${bitcoin}?amount=0.123456789`],
  ['bitcoin', `bitcoin:${bitcoin}?amount=${'9'.repeat(101)}`],
  ['bitcoin', `bitcoin:${bitcoin}?req-secret=1`],
  ['bitcoin', 'https://pay.example/i/7'],
  ['bitcoin', ''],
  ['eboost', 'eboost:?r=https%3A%2F%2Fpay.example%2Fi%2F7'],
  ['ethereum', `ethereum:${hex}@137`],
  ['polygon', `ethereum:${hex}`],
  ['ethereum', `ethereum:${dai}/approve?address=${hex}&uint256=1`],
  ['ethereum', `ethereum:${hex}/transfer?address=${hex}&uint256=1`],
])('%s refuses %s', (pluginId, text) => {
  expect(() => parse(pluginId, text)).toThrow()
})

test.each([
  [`ethereum:${hex}?value=1e18`, 'DAI'],
  [`ethereum:${hex}?amount=1`, 'DAI'],
  [`ethereum:${dai}@1/transfer?address=${hex}&uint256=15e17`, 'ETH'],
  [`ethereum:${dai}@1/transfer?address=${hex}`, 'USDC'],
])('a link that names its currency is refused where another one is wanted: %s for %s', (text, currencyCode) => {
  expect(() => parse('ethereum', text, currencyCode)).toThrow()
  // The same currency with a bare address must work. Otherwise the refusal above could come from
  // an unknown code and prove nothing.
  expect(parse('ethereum', `ethereum:${hex}`, currencyCode)).toEqual({ publicAddress: hex, currencyCode })
})

test('an amount of tokens never reads as one of the chain’s own currency', () => {
  const plugin = currencyPlugins.ethereum
  const uri = encodeUri(
    plugin,
    makeAssets(plugin, () => []),
    { publicAddress: hex, currencyCode: 'USDC', nativeAmount: '1500000' },
  )
  // USDC has 6 digits, so 1500000 is written as 1.5. The link also carries the native amount as
  // `uint256`.
  expect(uri).toMatch(/^ethereum:.*\?.*amount=1\.5$/)
  // `toEqual` allows no further fields with a value, so a stray token or metadata would fail here.
  expect(parse('ethereum', uri)).toEqual({ publicAddress: hex, currencyCode: 'USDC', nativeAmount: '1500000' })
})

// The long row has 30 digits before conversion and 48 after, far more than a JavaScript number
// holds exactly.
test.each([
  ['1.5', 8, '150000000'],
  ['.5', 1, '5'],
  ['0', 18, '0'],
  ['123456789012345678901234567890', 18, '123456789012345678901234567890000000000000000000'],
])('%s coins with %d digits are %s', (coins, digits, nativeAmount) => {
  expect(toNative(coins, digits)).toBe(nativeAmount)
  // `toCoins` always writes a digit before the point, so ".5" comes back as "0.5".
  expect(toCoins(nativeAmount, digits)).toBe(coins.replace(/^\./, '0.'))
})
