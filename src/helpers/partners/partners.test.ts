/*
 * Holds the partner lists and the code that opens partner pages to fixed results. Offers go from
 * the buy and sell lists through the filter for one country and platform; addresses and accepted
 * origins are built from plug-in definitions, some of them altered with made-up hosts. A new
 * entry, sort number or title in the lists can therefore fail here without any change of code.
 */
import { filterGuiPluginJson } from './filterGuiPluginJson'
import { guiPlugins } from './guiPlugins'
import { buyPlugins, sellPlugins } from './pluginLists'
import { holdTrustedOrigins, makePluginUri } from './pluginUri'
import { folders } from '../../../tools/withPartnerPages'

const entriesOf = (list: typeof buyPlugins, country: string, platform = 'android') => filterGuiPluginJson(list, platform, country)
const titlesOf = (...args: Parameters<typeof entriesOf>) => entriesOf(...args).map(({ pluginId, title }) => `${pluginId}: ${title}`)

test('each country and platform has its offers, in their order', () => {
  // The lengths count patches and heading strings too: buying has 17 offers, 17 sort entries, 2
  // for iOS, 14 for countries and 3 headings, which makes 53.
  expect([buyPlugins.length, sellPlugins.length]).toEqual([53, 29])
  expect(titlesOf(buyPlugins, 'US')).toEqual([
    'wyre: ACH Bank Transfer',
    'simplex: Credit and Debit Card',
    'moonpay: Credit and Debit Card',
    'libertyx: In-person Cash and Debit Card',
  ])
  // Country entries beat both the sort table and the iOS titles: banxa.bank moves from 4.5 to 1
  // and moonpay becomes plain Apple Pay at 2, ahead of banxa.credit at 3 and simplex at 4.
  expect(titlesOf(buyPlugins, 'CA', 'ios')).toEqual([
    'banxa: Interac e-Transfer',
    'moonpay: Apple Pay',
    'banxa: Credit and Debit Card',
    'simplex: Credit and Debit Card',
  ])
  expect(titlesOf(sellPlugins, 'SE')).toEqual(['bitsofgold: SEPA Bank Transfer', 'safello-sell: Bankgiro', 'bity: SEPA Bank Transfer', 'bitrefill: Gift Cards'])
  expect(entriesOf(buyPlugins, 'GB')[0].deepQuery).toEqual({ country: 'GB', payment_id: '6059' })
  expect(titlesOf(buyPlugins, '')).toEqual([])
  for (const { paymentTypeLogoKey, pluginId } of ['US', 'SE', 'AU', 'IN', 'DE'].flatMap((country) => entriesOf(buyPlugins, country))) {
    expect([pluginId, guiPlugins[pluginId], paymentTypeLogoKey]).not.toContain(undefined)
  }
})

test('a page is opened with its own key, whatever a link says', () => {
  const plugin = { ...guiPlugins.moonpay!, baseUri: 'https://buy.example', baseQuery: { apiKey: 'ours', recurring: 'true' } }
  const deepQuery = { apiKey: 'theirs', 'a b': 'ü&', sell: null }
  // An overwritten key keeps its first place, so apiKey leads although its value comes from
  // baseQuery. A null value gives a bare key without an equals sign.
  expect(makePluginUri(plugin, { deepPath: '/x', deepQuery })).toBe('https://buy.example/x?apiKey=ours&a%20b=%C3%BC%26&sell&recurring=true')
  expect(makePluginUri(plugin, { promoCode: 'promo' })).toBe('https://buy.example?apiKey=promo&recurring=true')
  // The locked path drops /x, the ? already there makes the next joint an &, and the fragment ends
  // up behind the query.
  expect(makePluginUri({ ...plugin, baseUri: 'https://buy.example/?q=1#top', lockUriPath: true }, { deepPath: '/x', promoCode: 'p' })).toBe(
    'https://buy.example/?q=1&apiKey=p&recurring=true#top',
  )
  expect(makePluginUri(guiPlugins.custom!, { deepPath: 'http://dev.example/page' })).toBe('http://dev.example/page')
})

test('only whole origins are trusted, and unencrypted ones for developers alone', () => {
  const isTrusted = holdTrustedOrigins({
    ...guiPlugins.banxa!,
    baseUri: 'https://buy.example:443/a',
    originWhitelist: ['https://app.example', 'http://buy.example'],
  })
  // Origins are compared whole, so a longer host, another port or http fails, while the default
  // port 443 in baseUri makes no difference.
  const origins = [
    'https://buy.example',
    'https://app.example',
    'http://buy.example',
    'https://buy.example.evil.example',
    'https://buy.example:8443',
    'null',
    '',
  ]
  expect(origins.filter(isTrusted)).toEqual(['https://buy.example', 'https://app.example'])
  expect(holdTrustedOrigins(guiPlugins.banxa!, 'https://evil.example')('https://evil.example')).toBe(false)
  expect(holdTrustedOrigins(guiPlugins.custom!, 'http://dev.example/page')('http://dev.example')).toBe(true)
  // Browsers read the backslash as a slash, which makes good.example the host and the rest a path.
  expect(holdTrustedOrigins(guiPlugins.custom!, 'https://good.example\\@evil.example')('https://evil.example')).toBe(false)
})

test('the pages that come with the app are those that phones get, each trusted alone', () => {
  const shipped = Object.values(guiPlugins).filter((plugin) => plugin?.baseUri.startsWith('file:'))
  expect(shipped.map((plugin) => plugin!.storeId)).toEqual(folders)
  for (const plugin of shipped) {
    const isTrusted = holdTrustedOrigins(plugin!, '/elsewhere')
    expect(plugin!.baseUri).toMatch(new RegExp(`/plugins/${plugin!.storeId}/index.html$`))
    expect(shipped.filter((other) => isTrusted(other!.baseUri))).toEqual([plugin])
    expect(['null', '', 'file://', 'https://bity.example'].filter(isTrusted)).toEqual([])
  }
})
