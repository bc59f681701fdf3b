/*
 * Turns the text of a link into a DeepLink. Aliases are first rewritten to the app's own scheme,
 * then split cuts the text into parts, and parseDeepLink tries the kinds in a fixed order, with
 * parsePayment taking what is left. The app's own links go to parseOwnLink, which picks by host
 * and can lead back to the payment, return address or wc parsers that outside links use as well.
 */
import { DEEP_LINK_HOST, DOWNLOAD_HOST, ZELK_URL } from './maker'
import { isProcessorInvoice, VOUCHER_HOST, VOUCHER_KEY, VOUCHER_SERVICE } from './merchants'
import { RECOVERY_HOST } from '../../ui-kit/recoveryHost'
import type { DeepLink } from '../state/types/DeepLink'

// Web addresses and former schemes that stand for the app's own. Each is tried once, in this order.
const aliases = [
  [`https://${RECOVERY_HOST}`, 'zelk://recovery'],
  [`${ZELK_URL}/zelklogin?address=`, 'zelk://zelk/'],
  ['zelk-ret://plugins/simplex/', 'zelk://plugin/simplex/'],
  ['zelk-ret://x-callback-url/', 'zelk://x-callback-url/'],
  ['corvalt-ret://x-callback-url/', 'zelk://x-callback-url/'],
  [`https://${DEEP_LINK_HOST}/`, 'zelk://'],
  ['corvalt://', 'zelk://'],
]

/**
 * Reads "+" as a space, as in form data. Text with a broken escape, such as "100%", comes back
 * untouched, pluses included.
 */
function decode(text: string): string {
  try {
    return decodeURIComponent(text.replace(/\+/g, ' '))
  } catch {
    return text
  }
}

const readPairs = (query: string) =>
  query
    .slice(1)
    .split('&')
    .filter((pair) => pair !== '')
    .map((pair) => {
      // The group keeps all that follows the first "=", so "a=b=c" gives "a" and "b=c". A bare key
      // gets an empty value.
      const [key, value = ''] = pair.split(/=([^]*)/)
      return [decode(key), decode(value)]
    })

function split(text: string) {
  // Each part may be missing, so the pattern matches any text and exec can't return null.
  // "bitcoin:1Kx9" has a scheme and a path but no host; "1Kx9" is all path.
  const [, scheme = '', host = '', path, query = ''] = /^(?:([a-z][a-z\d+.-]*:)(?:\/\/([^/?#]*))?)?([^?#]*)(\?[^#]*)?/i.exec(text)!
  const pairs = readPairs(query)
  // Of a repeated key the last value wins here, while pairs keeps them all.
  const params: { [key: string]: string | undefined } = Object.fromEntries(pairs)
  // Only scheme and host lose their case, as addresses and ids in the path may depend on it.
  // Segments begin after the first slash: "/buy/x" gives "buy" and "x".
  return { text, scheme: scheme.toLowerCase(), host: host.toLowerCase(), path, segments: path.split('/').slice(1), query, pairs, params }
}
type Parts = ReturnType<typeof split>

/** Says what a link asks for. Only links of the app's own scheme can be wrong; any other text is at worst one for a wallet to read. */
export function parseDeepLink(text: string, { aztecoApiKey = VOUCHER_KEY }: { aztecoApiKey?: string | null } = {}): DeepLink {
  const parts = split(aliases.reduce((link, [prefix, own]) => (link.startsWith(prefix) ? own + link.slice(prefix.length) : link), text))
  const { host, pairs, params, scheme, segments } = parts

  if (/^https?:$/.test(scheme) && host === DOWNLOAD_HOST) return { type: 'promotion', installerId: params.af ?? segments[0] ?? '' }
  if (scheme === 'zelk:') return parseOwnLink(parts)
  if (scheme === 'wc:') return parseWalletConnect(parts.text)
  const [, currencyName] = /^([a-z]+)-ret:$/.exec(scheme) ?? []
  if (currencyName != null) return parseReturnAddress(currencyName, parts)
  if (aztecoApiKey != null && host.replace(/:\d+$/, '') === VOUCHER_HOST) {
    // Built from pairs to keep order and repeats: c1 becomes CODE_1, while c12 stays. Values were
    // decoded by split, so they are encoded again.
    const query = pairs.map(([key, value]) => `${encodeURIComponent(key.replace(/^c(?=\d$)/, 'CODE_'))}=${encodeURIComponent(value)}`)
    return { type: 'azteco', uri: `${VOUCHER_SERVICE}/partners/${aztecoApiKey}?${query.join('&')}&ADDRESS=` }
  }
  return parsePayment(parts)
}

function parseOwnLink({ host, path, segments, query, params }: Parts): DeepLink {
  const [first, ...rest] = segments
  switch (host) {
    case 'zelk':
      return { type: 'zelkLogin', lobbyId: first }
    case 'pay':
      // Rebuilds the wallet's form: "/bitcoin/1Kx9?amount=0.5" becomes "bitcoin:1Kx9?amount=0.5"
      // and is split afresh, so that scheme and text describe the payment.
      return parsePayment(split(`${first ?? ''}:${rest.join('/')}${query}`))
    case 'plugin':
      return { type: 'plugin', pluginId: first ?? '', path: rest.length === 0 ? '' : `/${rest.join('/')}`, query: params as { [key: string]: string } }
    case 'promotion':
      return { type: 'promotion', installerId: first }
    case 'recovery':
      if (params.token == null) throw new SyntaxError('No recovery token')
      return { type: 'passwordRecovery', passwordRecoveryKey: params.token }
    case 'swap':
      return { type: 'swap' }
    case 'wc':
      // Takes the raw rest of the query, because params would cut an unencoded inner link at its
      // first "&" and lose the key.
      return parseWalletConnect(query.split('uri=').at(-1) ?? '')
    case 'x-callback-url': {
      const [, currencyName] = /^\/request-([a-z]+)-address/.exec(path) ?? []
      if (currencyName == null) throw new SyntaxError('No request-address field')
      return parseReturnAddress(currencyName, { params })
    }
    case 'https':
      // The path still starts with two slashes here, so adding the scheme gives a full address.
      // Any other address drops to the error below.
      if (isProcessorInvoice(`https:${path}`)) return { type: 'bitPay', uri: `https:${path}` }
  }
  throw new SyntaxError('Unknown deep link format')
}

/** An invoice, by itself or as what a payment link refers to, or something for a wallet to read. */
function parsePayment({ params, scheme, text }: Parts): DeepLink {
  // The link itself comes before the one in its r parameter.
  const invoice = [text, params.r ?? ''].find(isProcessorInvoice)
  return invoice == null ? { type: 'other', protocol: scheme.slice(0, -1), uri: text } : { type: 'bitPay', uri: invoice }
}

const parseReturnAddress = (currencyName: string, { params }: Pick<Parts, 'params'>): DeepLink => ({
  type: 'returnAddress',
  currencyName,
  sourceName: params['x-source'],
  successUri: params['x-success'],
})

/** A link without a key belongs to a connection that is open already. */
function parseWalletConnect(text: string): DeepLink {
  // Decoding a link that is already plain would spoil the escapes in its own parameters.
  const uri = /^wc%3a/i.test(text) ? decode(text) : text // as most pages put it into another link
  return { type: 'walletConnect', uri, isSigning: split(uri).params.key == null }
}
