/*
 * Builds the two lists of partner offers, one for buying and one for selling, as plain data that
 * is checked once when the module loads. Small helpers expand short texts into arrays and fill in
 * the fields that offers share, and offers found in both lists start from one common object. Each
 * list begins with complete offers and goes on with partial entries that carry the same id and
 * change single fields for a platform or a country. The order matters: filterGuiPluginJson lets
 * later entries win, so sort numbers come before the iOS entries, and those before the country
 * entries.
 */
import { asGuiPluginJson } from './filterGuiPluginJson'
import { getPartner } from './partnerSites'
import { COUNTRY_CODES } from '../countries'

/**
 * Splits at single spaces, so 'BTC ETH' gives two codes. A name that has a space itself, such as
 * 'BNB Beacon Chain', must be put into the array by hand.
 */
const codes = (text: string) => text.split(' ')
/**
 * Keeps the order of the first list. A code in the text that the list doesn't have changes
 * nothing.
 */
const without = (all: string[], text: string) => all.filter((code) => !codes(text).includes(code))
/**
 * Lists built from this one by exclusion take in a country newly added to COUNTRY_CODES, unless
 * its code is named among the exceptions.
 */
const allCountries = COUNTRY_CODES.map((country) => country['alpha-2'])

/**
 * The codes at the end are offered whether or not COUNTRY_CODES knows them.
 */
const bitrefillCountries = [...without(allCountries, 'AX'), ...codes('AQ BL BV GP GS HM MF NC PM RE SH SJ SX TF UM WF YT')]
/**
 * Starts from Bitrefill's list and not from all countries: an edit there changes Simplex too, and
 * both the missing AX and the added territories carry over.
 */
const simplexCountries = without(bitrefillCountries, 'BS BW ET GH IQ IR KH KP LK PA PK SY TN TT YE')
/**
 * Has exceptions of its own, independent of the two lists above. XK is added by hand, as it isn't
 * an officially assigned ISO 3166-1 code.
 */
const moonpayCountries = [
  ...without(
    allCountries,
    'AI AL AS AW AX BB BD BF BM BO BQ BS BW CC CK CN CU CW CX EC ER FK FO GF GG GH GI GL GU IM IO IR IS JE JM KG KH KI KM KP KY MA MM MN MO MP MQ MS MU NF NI NU PA PF PK PN PR SD SN SS SY SZ TC TK TL TT TV UG VC VE VG VI VU YE ZW',
  ),
  'XK',
]
/**
 * Names the countries that are served, so a new one in COUNTRY_CODES stays out until it is added
 * here. IL has to be among them for the Israeli terms below to have an offer to change.
 */
const bitsOfGoldCountries = codes(
  'AD AT BE BG BL CH CY CZ DE DK EE ES FI FR GF GG GI GP GR HR HU IE IL IM IS IT JE LI LT LU LV MC MF MQ MT NL NO PL PM PT RE RO SE SI SK SM VA YT',
)
/**
 * Serves buying and selling alike. GB stands here as an ordinary member and gets its own place in
 * the order through a country entry of the buy list.
 */
const bityCountries = codes('AT BE BG CH CZ DK EE FI FR DE GR HU IT LV LT LU NL PL PT RO SK SI ES SE HR LI NO SM GB')

/**
 * The keys are also the names that by() accepts, so a new partner needs its icon here before an
 * offer can use it.
 */
const icons = {
  banxa: 'banxa.png',
  bitaccess: 'mktg/bitaccess.png',
  bitrefill: 'bitrefill-2.png',
  bitsofgold: 'bits-of-gold-logo-sm.png',
  bity: 'logoBity.png',
  libertyx: 'libertyXlogo.png',
  moonpay: 'icon_black_small.png',
  safello: 'Safello-Logo-Green-background.png',
  simplex: 'simplex-logo-sm-square.png',
  transak: 'transak_logo.png',
  wyre: 'wyre-logo-square-small.png',
}
/**
 * Sets plug-in and icon together. A field written after the spread wins: the sell offer of Safello
 * puts 'safello-sell' over pluginId and still keeps the 'safello' icon.
 */
const by = (pluginId: keyof typeof icons) => ({ pluginId, partnerIconPath: icons[pluginId] })
/**
 * The logo is separate from the kinds of payment: paidBy('cash', 'cash', 'credit') shows the cash
 * logo and lists both kinds. With a logo alone it would bring an empty paymentTypes along, so
 * entries that change just the logo set paymentTypeLogoKey directly.
 */
const paidBy = (paymentTypeLogoKey: string, ...paymentTypes: string[]) => ({ paymentTypeLogoKey, paymentTypes })

/**
 * Turns { wyre: 1 } into [{ id: 'wyre', sortIndex: 1 }]. Lower numbers come first, and fractions
 * fit an offer between two others, as 4.5 does between 4 and 5.
 */
const sort = (places: { [id: string]: number }) => Object.entries(places).map(([id, sortIndex]) => ({ id, sortIndex }))

/**
 * One array shared by several offers, so it must not be changed in place. Sofort and the British
 * bank transfer name their own codes instead.
 */
const banxaCodes = codes('BTC LTC ETH USDT')
/**
 * Has no description, because fees and limits differ between buying and selling and each list adds
 * its own.
 */
const wyre = { id: 'wyre', ...by('wyre'), title: 'ACH Bank Transfer', ...paidBy('bank', 'bank'), cryptoCodes: codes('BTC ETH DAI USDC'), forCountries: ['US'] }
/**
 * Complete as it stands for buying; the sell list only adds a query. Its description shows in both
 * lists, so a changed fee or limit applies to both.
 */
const bity = {
  id: 'bity',
  ...by('bity'),
  title: 'SEPA Bank Transfer',
  description: 'Fee: 1.55% / Settlement: 1 - 2 days\nLimit: €900/day with no KYC',
  ...paidBy('bank', 'bank'),
  cryptoCodes: ['BTC'],
  forCountries: bityCountries,
}
/**
 * The id contains spaces and has to be repeated exactly in the sort tables and in the Israeli
 * entry. The lists add the path, which decides between an order to buy and one to sell.
 */
const bitsOfGold = {
  id: 'bits of gold',
  ...by('bitsofgold'),
  title: 'SEPA Bank Transfer',
  description: 'Fee: 3% / Settlement: 1 - 48 hours\nLevel 1 Limit: €10000/day\nLevel 2 Limit: Unlimited',
  ...paidBy('bank', 'bank'),
  cryptoCodes: codes('BTC ETH'),
  forCountries: bitsOfGoldCountries,
}
/**
 * Not an offer by itself: it has no plug-in, logo or codes and takes them from the entry with the
 * same id. Both lists use it after their sort table, so in Israel its 2 replaces the general 1.
 */
const israeli = {
  id: 'bits of gold',
  forCountries: ['IL'],
  sortIndex: 2,
  title: 'Israeli Bank Transfer',
  description: 'Fee: 6.95% / Settlement: 1 - 48 hours\nLevel 1 Limit: €10000/day\nLevel 2 Limit: Unlimited',
}
/**
 * Defaults to be spread before an offer's own fields; the debit card entry replaces both codes and
 * countries. 'and more' is text for display and is kept out of codes(), which would split it in
 * two.
 */
const transak = { ...by('transak'), cryptoCodes: ['BTC', 'ETH', 'and more'], forCountries: ['IN'] }
/**
 * The country in the query is given separately from forCountries, so the two have to be kept in
 * step by hand. The payment method is the name sent to the partner's page, not the logo key or the
 * offer's id.
 */
const transakQuery = (countryCode: string, paymentMethod: string) => ({
  countryCode,
  exchangeScreenTitle: 'Buy crypto to your Zelk wallet',
  paymentMethod,
})

/**
 * Entries with the same id are merged field by field for the country and platform asked for. Take
 * banxa.bank in Canada: the offer starts as a POLi transfer at 5021, the sort table gives it 4.5,
 * and the Canadian entry makes it an Interac e-Transfer with payment_id 6046 at place 1, while
 * plug-in, icon and payment types stay. An entry without forPlatform or forCountries applies
 * everywhere. The dashed strings are headings inside the data and count towards the length of the
 * list.
 */
export const buyPlugins = asGuiPluginJson([
  {
    id: 'simplex',
    ...by('simplex'),
    title: 'Credit and Debit Card',
    description: 'Fee: 7% / Settlement: 10 - 30 minutes\nDaily Limit: $18000\nMonthly Limit: $47000',
    ...paidBy('credit', 'credit'),
    cryptoCodes: codes('BTC BCH BSV ETH LTC USDT'),
    forCountries: simplexCountries,
  },
  { ...wyre, description: 'Fee: 1.5% / Settlement: 1 - 5 days\nDaily Limit: $2500\nWeekly Limit: $5000' },
  bity,
  {
    id: 'moonpay',
    ...by('moonpay'),
    title: 'Credit and Debit Card',
    description: 'Fee: 6.5% / Settlement: 10 minutes\nDaily Limit: $5500\nMonthly Limit: $54000\nDoge supported on USA',
    ...paidBy('credit', 'credit'),
    cryptoCodes: [...codes('BTC BCH ETH DAI DGB LTC EOS XLM BAT'), 'BNB Beacon Chain', ...codes('PAX QTUM RVN TUSD USDC USDT')],
    forCountries: moonpayCountries,
  },
  {
    id: 'safello',
    ...by('safello'),
    title: 'Credit Card',
    description: 'Fee: 5.75% / Settlement: Instant\nLimit: €2500/day',
    ...paidBy('credit', 'credit'),
    cryptoCodes: codes('BTC ETH'),
    forCountries: ['SE'],
  },
  {
    id: 'safello.bank',
    ...by('safello'),
    title: 'Bank Transfer',
    description: 'Fee: 3% / Settlement: 1 - 2 days\nLimit: €2500/day',
    ...paidBy('bank', 'bank'),
    cryptoCodes: codes('BTC ETH'),
    forCountries: ['SE'],
    deepPath: '/buy/bank',
  },
  {
    id: 'libertyx',
    ...by('libertyx'),
    title: 'In-person Cash and Debit Card',
    description: 'Fee: 8% / Settlement: Instant\nLimit: $1000/day',
    ...paidBy('cash', 'cash', 'credit'),
    cryptoCodes: ['BTC'],
    forCountries: ['US'],
    deepPath: '/',
  },
  {
    id: 'banxa.bank',
    ...by('banxa'),
    title: 'POLi Bank Transfer',
    description: 'Fee: 2% / Settlement: 5 min - 24 hours\nDaily Limit: $2000',
    ...paidBy('poli', 'bank'),
    cryptoCodes: banxaCodes,
    forCountries: codes('GB AU CA NL'),
    deepQuery: { country: 'AU', payment_id: '5021' },
  },
  {
    id: 'banxa.cash',
    ...by('banxa'),
    title: 'Cash with Newsagent',
    description: 'Fee: 3.5% / Settlement: 5 min - 24 hours\nDaily Limit: $5000',
    ...paidBy('newsagent', 'cash'),
    cryptoCodes: banxaCodes,
    forCountries: ['AU'],
    deepQuery: { country: 'AU', payment_id: '5022' },
  },
  {
    id: 'banxa.payid',
    ...by('banxa'),
    title: 'PayID',
    description: 'Fee: 2% / Settlement: 5 min - 24 hours\nDaily Limit: $15000',
    ...paidBy('payid', 'bank'),
    cryptoCodes: banxaCodes,
    forCountries: ['AU'],
    deepQuery: { country: 'AU', payment_id: '5035' },
  },
  {
    id: 'banxa.auspost',
    ...by('banxa'),
    title: 'Australia Post',
    description: 'Fee: 3.5% / Settlement: 1 - 2 days\nDaily Limit: $5000',
    ...paidBy('auspost', 'cash'),
    cryptoCodes: banxaCodes,
    forCountries: ['AU'],
    deepQuery: { country: 'AU', payment_id: '5033' },
  },
  {
    id: 'banxa.credit',
    ...by('banxa'),
    title: 'Credit and Debit Card',
    description: 'Fee: 5% / Settlement: Instant\nDaily Limit: $15000',
    ...paidBy('credit', 'credit'),
    cryptoCodes: banxaCodes,
    forCountries: codes('AU CA HK'),
    deepQuery: { country: 'au', payment_id: '6028' },
  },
  {
    id: 'banxa.sofort',
    ...by('banxa'),
    title: 'Sofort - Klarna',
    description: 'Fee: 4% / Settlement: Instant\nDaily Limit: €15000',
    ...paidBy('sofort', 'bank'),
    cryptoCodes: codes('BTC LTC ETH BSV USDT USDC'),
    forCountries: codes('DE AT CH BE'),
    deepQuery: { country: 'DE', payment_id: '6045' },
  },
  { ...bitsOfGold, deepPath: '/order/buy', deepQuery: { order_id: 'null', page: '0' } },
  {
    id: 'transak.upi',
    ...transak,
    title: 'United Payments Interface',
    description: 'Fee: 0.75% / Settlement: Instant\nLimit: ₹1,000,000/day',
    ...paidBy('upi', 'bank'),
    deepQuery: transakQuery('IN', 'upi'),
  },
  {
    id: 'transak.bank',
    ...transak,
    title: 'NEFT Transfer',
    description: 'Fee: 0.5% / Settlement: 1 - 3 days\nLimit: ₹500,000/day',
    ...paidBy('bank', 'bank'),
    deepQuery: transakQuery('IN', 'neft_bank_transfer'),
  },
  {
    id: 'transak.wyre',
    ...transak,
    title: 'Debit Card',
    description: 'Fee: 3.5% / Settlement: Instant\nLimit: $500/day',
    ...paidBy('debit', 'credit'),
    cryptoCodes: codes('BTC ETH USDC DAI'),
    forCountries: [],
    deepQuery: transakQuery('US', 'credit_debit_card'),
  },

  '----- Sorting -----',
  ...sort({
    simplex: 4,
    wyre: 1,
    bity: 6,
    moonpay: 5,
    safello: 6,
    'safello.bank': 1,
    libertyx: 7,
    'banxa.bank': 4.5,
    'banxa.cash': 7,
    'banxa.payid': 3,
    'banxa.auspost': 4,
    'banxa.credit': 1,
    'banxa.sofort': 1.5,
    'bits of gold': 1,
    'transak.upi': 1,
    'transak.bank': 2,
    'transak.wyre': 2,
  }),

  '----- iOS specifics -----',
  { id: 'moonpay', forPlatform: 'ios', title: 'Apple Pay, Credit, and Debit Card', ...paidBy('applepay', 'credit', 'applepay') },
  { id: 'moonpay', forPlatform: 'ios', forCountries: ['CA'], title: 'Apple Pay', paymentTypeLogoKey: 'applepay', sortIndex: 2 },

  '----- Country Specifics -----',
  { id: 'safello', forCountries: ['SE'], title: 'Swish and Credit Card', ...paidBy('swish', 'bank', 'credit'), sortIndex: 2 },
  { id: 'safello.bank', forCountries: ['SE'], title: 'Bankgiro', paymentTypeLogoKey: 'bankgirot' },
  { id: 'safello.bank', forCountries: ['DK'], title: 'DKK Bank Transfer' },
  {
    id: 'banxa.bank',
    forCountries: ['GB'],
    title: 'Faster Payments',
    description: 'Fee: 2% / Settlement: 5 min - 24 hours\nDaily Limit: £10000',
    paymentTypeLogoKey: 'fasterPayments',
    cryptoCodes: codes('BTC ETH'),
    deepQuery: { country: 'GB', payment_id: '6059' },
    sortIndex: 1,
  },
  {
    id: 'banxa.bank',
    forCountries: ['CA'],
    title: 'Interac e-Transfer',
    description: 'Fee: 2% / Settlement: 5 min - 24 hours\nDaily Limit: $3000',
    paymentTypeLogoKey: 'interac',
    cryptoCodes: banxaCodes,
    deepQuery: { country: 'CA', payment_id: '6046' },
    sortIndex: 1,
  },
  { id: 'bity', forCountries: ['GB'], sortIndex: 2 },
  israeli,
  {
    id: 'banxa.bank',
    forCountries: ['NL'],
    title: 'iDEAL',
    description: 'Fee: 2% / Settlement: 5 min - 24 hours\nDaily Limit: €15000',
    paymentTypeLogoKey: 'ideal',
    deepQuery: { country: 'nl', payment_id: '6024' },
    sortIndex: 1,
  },
  {
    id: 'banxa.credit',
    forCountries: ['CA'],
    description: 'Fee: 5% / Settlement: Instant\nDaily Limit: $12000',
    deepQuery: { country: 'CA', payment_id: '6047' },
    sortIndex: 3,
  },
  {
    id: 'banxa.credit',
    forCountries: ['HK'],
    description: 'Fee: 6% / Settlement: Instant\nLimit: HK$50000/day',
    deepQuery: { country: 'hk', payment_id: '6026' },
  },
  { id: 'banxa.credit', forCountries: ['AU'], sortIndex: 3 },
  ...codes('AT CH BE').map((country) => ({ id: 'banxa.sofort', forCountries: [country], deepQuery: { country, payment_id: '6045' } })),
])

/**
 * Uses the same ids as the buy list, but the two are independent, so a country change often has to
 * be made in both. Sweden gets bits of gold at 1, safello.bank at 2, bity at 3 and bitrefill at 5.
 * The Safello key is read while the module loads and becomes an empty text if none is configured.
 * In a query null stands for a key without a value, as with sellMode. Bitaccess starts with the
 * country US, and the entries at the end put in the code of each other country it serves.
 */
export const sellPlugins = asGuiPluginJson([
  { ...wyre, description: 'Fee: 1% / Settlement: 1 - 5 days\nMonthly Limit: $150000' },
  {
    ...bitsOfGold,
    deepPath: '/order/sell',
    deepQuery: { order_id: 'null', page: '0', utm_source: 'Zelk', utm_medium: 'mobile_app', utm_campaign: 'co', etag: 'true' },
  },
  {
    id: 'bitrefill',
    ...by('bitrefill'),
    title: 'Gift Cards',
    description: 'Buy gift cards and reload phones with crypto',
    ...paidBy('giftcard', 'giftcard'),
    cryptoCodes: codes('BTC DASH DOGE ETH LTC'),
    forCountries: bitrefillCountries,
  },
  { ...bity, deepQuery: { type: 'sell' } },
  {
    id: 'safello.bank',
    ...by('safello'),
    pluginId: 'safello-sell',
    title: 'Bank Transfer',
    description: 'Fee: 3% / Settlement: 1 - 2 days\nLimit: €2500/day',
    ...paidBy('bank', 'bank'),
    cryptoCodes: ['BTC'],
    forCountries: ['SE'],
    deepPath: '/sdk/quickbuy.html',
    deepQuery: { appId: getPartner('safello').key ?? '', tab: 'sell', utm_source: 'Zelk', utm_medium: 'Wallet' },
  },
  {
    id: 'bitaccess',
    ...by('bitaccess'),
    title: 'Cash',
    description: 'Fee: Varies / Settlement: 10 - 20 minutes\nLimit: Varies',
    ...paidBy('cash', 'cash'),
    cryptoCodes: codes('BTC ETH LINK DAI LTC'),
    forCountries: codes('US CA HR NL NG ES VN CH GB'),
    deepQuery: { country: 'US' },
  },
  {
    id: 'banxa.bank',
    ...by('banxa'),
    title: 'Bank Transfer',
    description: 'Fee: 1.5% / Settlement: 5 min - 24 hours\nDaily Limit: $30000\nMonthly Limit: $500000',
    ...paidBy('bank', 'bank'),
    cryptoCodes: ['BTC'],
    forCountries: ['AU'],
    deepQuery: { sellMode: null, country: 'AU', payment_id: '5006' },
  },

  '----- Sorting -----',
  ...sort({ wyre: 1, 'bits of gold': 1, bitrefill: 5, bity: 3, 'safello.bank': 2, bitaccess: 4.5, 'banxa.bank': 2, simplex: 4 }),

  '----- iOS specifics -----',

  '----- Country Specifics -----',
  israeli,
  { id: 'safello.bank', forCountries: ['SE'], title: 'Bankgiro', paymentTypeLogoKey: 'bankgirot' },
  { id: 'safello.bank', forCountries: ['DK'], title: 'DKK Bank Transfer' },
  ...codes('CA HR NL NG ES GB CH VN').map((country) => ({ id: 'bitaccess', forCountries: [country], deepQuery: { country } })),
])
