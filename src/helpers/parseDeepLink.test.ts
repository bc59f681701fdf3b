/*
 * Pins down parseDeepLink with tables of links and the results they must give, then with links
 * that must fail. Two single tests follow: one for vouchers, whose outcome depends on a key, and
 * one that compares the hosts in app.json with the constants that the parser uses.
 */
import { DEEP_LINK_HOST } from './maker'
import { parseDeepLink } from './parseDeepLink'
import { expo } from '../../app.json'
import { RECOVERY_HOST } from '../../ui-kit/recoveryHost'
import type { DeepLink } from '../state/types/DeepLink'

const invoice = 'https://invoices.example/i/X1'
/**
 * The result for text that is left to a wallet; the uri has to be the whole payment text, scheme
 * included.
 */
const other = (protocol: string, uri: string): DeepLink => ({ type: 'other', protocol, uri })

// Several rows guard the decoding. The x-success value ends in "%2525" and must come out as "%25",
// so it is decoded once and not twice. A label of "100%" can't be decoded and must not throw. A wc
// link inside another one is decoded only if its own start is encoded, which is why "b%20c" keeps
// its escape.
test.each<[string, DeepLink]>([
  ['zelk://zelk/lobby', { type: 'zelkLogin', lobbyId: 'lobby' }],
  ['corvalt://zelk/lobby', { type: 'zelkLogin', lobbyId: 'lobby' }],
  ['https://zelk.example/zelklogin?address=lobby', { type: 'zelkLogin', lobbyId: 'lobby' }],
  ['ZELK://SWAP', { type: 'swap' }],
  ['https://recovery.zelk.example/?token=a%20b', { type: 'passwordRecovery', passwordRecoveryKey: 'a b' }],
  ['zelk-ret://plugins/simplex/buy?x=1', { type: 'plugin', pluginId: 'simplex', path: '/buy', query: { x: '1' } }],
  ['zelk://plugin/simplex', { type: 'plugin', pluginId: 'simplex', path: '', query: {} }],
  ['zelk://promotion/bob', { type: 'promotion', installerId: 'bob' }],
  ['https://dl.zelk.example/P2?af=P1', { type: 'promotion', installerId: 'P1' }],
  ['https://dl.zelk.example/P2', { type: 'promotion', installerId: 'P2' }],
  ['https://dl.zelk.example', { type: 'promotion', installerId: '' }],
  [
    'zelk-ret://x-callback-url/request-bitcoin-address?x-source=Shop&x-success=shop%3A%2F%2Fdone%3Fid%3D%2525',
    { type: 'returnAddress', currencyName: 'bitcoin', sourceName: 'Shop', successUri: 'shop://done?id=%25' },
  ],
  ['litecoin-ret://x?x-source=Shop', { type: 'returnAddress', currencyName: 'litecoin', sourceName: 'Shop' }],
  ['wc:1@1?bridge=b&key=k', { type: 'walletConnect', uri: 'wc:1@1?bridge=b&key=k', isSigning: false }],
  [
    `https://deep.zelk.example/wc?uri=${encodeURIComponent('wc:1@1?bridge=b%2Fc&key=k')}`,
    { type: 'walletConnect', uri: 'wc:1@1?bridge=b%2Fc&key=k', isSigning: false },
  ],
  ['zelk://wc?uri=wc:1@1?bridge=b%20c', { type: 'walletConnect', uri: 'wc:1@1?bridge=b%20c', isSigning: true }],

  ['https://deep.zelk.example/pay/bitcoin/1Kx9?amount=0.5', other('bitcoin', 'bitcoin:1Kx9?amount=0.5')],
  ['zelk://pay/ethereum/0xA@1/transfer?address=0xB', other('ethereum', 'ethereum:0xA@1/transfer?address=0xB')],
  ['bitcoin:1Kx9', other('bitcoin', 'bitcoin:1Kx9')],
  ['1Kx9', other('', '1Kx9')],
  ['bitcoin:1Kx9?label=100%', other('bitcoin', 'bitcoin:1Kx9?label=100%')],

  [invoice, { type: 'bitPay', uri: invoice }],
  ['https://test.invoices.example/i/X1', { type: 'bitPay', uri: 'https://test.invoices.example/i/X1' }],
  [`bitcoin:?r=${invoice}`, { type: 'bitPay', uri: invoice }],
  [`zelk://pay/bitcoin/?r=${encodeURIComponent(invoice)}`, { type: 'bitPay', uri: invoice }],
  ['zelk://https//invoices.example/i/X1', { type: 'bitPay', uri: invoice }],
  // names that only look like the processor's
  ['https://evil.example/invoices.example', other('https', 'https://evil.example/invoices.example')],
  ['https://invoices.example@evil.example/', other('https', 'https://invoices.example@evil.example/')],
  ['https://myinvoices.example/', other('https', 'https://myinvoices.example/')],
])('%s', (text, link) => {
  // toEqual ignores members that are undefined, so the litecoin row can leave out successUri.
  expect(parseDeepLink(text)).toEqual(link)
})

// The second row fails because a currency name has to stand between "request-" and "-address". The
// last one has the processor's name in its path, where it must not count as the host.
test.each([
  ['zelk://recovery', 'No recovery token'],
  ['zelk://x-callback-url/request-address', 'No request-address field'],
  ['zelk://nothing', 'Unknown deep link format'],
  ['zelk://https//evil.example/invoices.example', 'Unknown deep link format'],
])('%s is wrong', (text, message) => {
  // toThrow compares the message of the given error, not its class.
  expect(() => parseDeepLink(text)).toThrow(new SyntaxError(message))
})

test('a voucher needs a partner key, and keeps what else its link says', () => {
  const link = 'https://vouchers.example/?c1=11&c2=2%262&x=y'
  // The second code reads "2&2" once decoded. It has to be encoded again, or its "&" would start a
  // new parameter.
  const uri = 'https://vouchers.example/partners/key.php?CODE_1=11&CODE_2=2%262&x=y&ADDRESS='
  expect(parseDeepLink(link, { aztecoApiKey: 'key.php' })).toEqual({ type: 'azteco', uri })
  // Null means that there is no key; undefined would bring in the default one.
  expect(parseDeepLink(link, { aztecoApiKey: null })).toEqual(other('https', link))
})

test('Android opens the app for the web links that it hands out', () => {
  const [{ data }] = expo.android.intentFilters
  // Compares the full list in its order, so adding a host on one side only fails here.
  expect(data.map(({ host }) => host)).toEqual([DEEP_LINK_HOST, RECOVERY_HOST])
})
