/*
 * Builds the table of partner plug-ins once, when the module loads. Addresses and keys come from
 * getPartner, and pages that ship with the app from findShippedPage, with the partner's site as
 * the fallback. A partner without a site keeps its entry but gets an empty baseUri. The list is
 * then turned into a lookup by pluginId.
 */
import { getPartner } from './partnerSites'
import { findShippedPage } from '../../../platform/shippedPage'
import type { GuiPlugin } from '../../state/types/plugins'

/**
 * The two addresses that a partner can have; on takes the first unless told otherwise.
 */
type Site = 'site' | 'appSite'

/** A page on a partner's site. Without a site the plug-in rests. */
const on = (partner: string, path = '', site: Site = 'site') => {
  // Trailing slashes go, because the paths bring their own: a site ending in "/" and the path "/a"
  // would otherwise give "//a". A missing or empty site yields '' without the path, so no entry
  // ends up with a bare path as its address.
  const address = getPartner(partner)[site]?.replace(/\/+$/, '')
  return address ? address + path : ''
}
/** A page that comes with the app. In a browser it lies on a site like the others. */
const shipped = (partner: string, folder: string) => findShippedPage(folder) ?? on(partner, `/${folder}/index.html`)
/**
 * A missing key becomes an empty string, so the baseQuery members that use it remain strings.
 */
const keyOf = (partner: string) => getPartner(partner).key ?? ''
/**
 * Shared by both Safello entries, as each may lead to the other's site. The http form of the main
 * site is listed too. The filter drops the empty strings of sites that aren't set.
 */
const safelloSites = [on('safello'), on('safello', '', 'appSite'), on('safello').replace(/^https:/, 'http:')].filter(Boolean)

/**
 * Each pluginId has to be unique, since a later entry would replace an earlier one in the lookup;
 * a storeId may repeat, as Safello's does.
 */
const plugins: GuiPlugin[] = [
  {
    pluginId: 'libertyx',
    storeId: 'com.libertyx',
    baseUri: on('libertyx', '/a'),
    displayName: 'LibertyX',
    originWhitelist: [on('libertyx')].filter(Boolean),
    permissions: ['location'],
  },
  {
    pluginId: 'moonpay',
    storeId: 'io.moonpay.buy',
    baseUri: on('moonpay'),
    baseQuery: { apiKey: keyOf('moonpay'), enableRecurringBuys: 'true' },
    queryPromoCode: 'apiKey',
    displayName: 'MoonPay',
    permissions: ['camera'],
    mandatoryPermissions: true,
  },
  { pluginId: 'safello', storeId: 'com.safello', baseUri: on('safello', '/zelk'), displayName: 'Safello', originWhitelist: safelloSites },
  { pluginId: 'safello-sell', storeId: 'com.safello', baseUri: on('safello', '', 'appSite'), displayName: 'Safello', originWhitelist: safelloSites },
  {
    pluginId: 'bitsofgold',
    storeId: 'bitsofgold',
    baseUri: on('bitsofgold'),
    queryPromoCode: 'promo_code',
    displayName: 'Bits of Gold',
    permissions: ['camera'],
  },
  { pluginId: 'banxa', storeId: 'banxa', baseUri: on('banxa'), displayName: 'Banxa', permissions: ['camera'] },
  {
    pluginId: 'simplex',
    storeId: 'co.zirududozu.simplex',
    baseUri: shipped('simplex', 'co.zirududozu.simplex'),
    lockUriPath: true,
    displayName: 'Simplex',
  },
  {
    pluginId: 'wyre',
    storeId: 'co.zirududozu.wyre',
    baseUri: shipped('wyre', 'co.zirududozu.wyre'),
    lockUriPath: true,
    displayName: 'Wyre',
    permissions: ['camera'],
  },
  {
    pluginId: 'bity',
    storeId: 'com.bity',
    baseUri: shipped('bity', 'com.bity'),
    queryPromoCode: 'client_value',
    lockUriPath: true,
    needsCountryCode: true,
    displayName: 'Bity',
  },
  {
    pluginId: 'bitrefill',
    storeId: 'co.zirududozu.bitrefill',
    baseUri: on('bitrefill', '/'),
    baseQuery: { ref: keyOf('bitrefill'), theme: 'dark', paymentMethods: 'bitcoin,ethereum,dogecoin,litecoin,dash' },
    lockUriPath: true,
    displayName: 'Bitrefill',
  },
  {
    pluginId: 'transak',
    storeId: 'transak',
    baseUri: on('transak'),
    baseQuery: { apiKey: keyOf('transak'), themeColor: '0D2145', disableWalletAddressForm: 'true' },
    displayName: 'Transak',
    permissions: ['camera'],
  },
  { pluginId: 'bitaccess', storeId: 'bitaccess', baseUri: on('bitaccess'), displayName: 'Bitaccess', permissions: ['location', 'camera'] },
  { pluginId: 'custom', storeId: 'custom', baseUri: '', displayName: 'Custom Plugin', permissions: ['camera', 'location'] },
]

/** The partners' pages by the ids of their plug-ins. */
export const guiPlugins: { readonly [pluginId: string]: GuiPlugin | undefined } = Object.fromEntries(plugins.map((plugin) => [plugin.pluginId, plugin]))
