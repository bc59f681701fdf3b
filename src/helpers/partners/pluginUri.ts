import { isLocal } from './partnerSites'
import { originOf } from '../../../core-shim/types/originOf'
import type { GuiPlugin } from '../../state/types/plugins'

interface Destination {
  deepPath?: string
  deepQuery?: { [key: string]: string | null }
  promoCode?: string
}

/** The address of a partner's page. What the app itself says in the query counts more than what a link does. */
export function makePluginUri(plugin: GuiPlugin, { deepPath = '', deepQuery, promoCode }: Destination): string {
  const { baseQuery, baseUri, lockUriPath = false, queryPromoCode } = plugin
  const query: NonNullable<Destination['deepQuery']> = { ...deepQuery, ...baseQuery }
  if (promoCode != null && queryPromoCode != null) query[queryPromoCode] = promoCode
  const pairs = Object.entries(query).map(([key, value]) => encodeURIComponent(key) + (value == null ? '' : `=${encodeURIComponent(value)}`))

  const [, address, hash] = /^([^#]*)(.*)$/s.exec(baseUri + (lockUriPath ? '' : deepPath))!
  if (pairs.length === 0) return address + hash
  return `${address}${address.includes('?') ? '&' : '?'}${pairs.join('&')}${hash}`
}

/** Tells whose pages may talk to the app. Others show, and get no answer. */
export function holdTrustedOrigins({ baseUri, originWhitelist = [], pluginId }: GuiPlugin, deepPath = '') {
  const isCustom = pluginId === 'custom'
  const isSafe = (origin?: string) => origin != null && (isCustom || isLocal || !origin.startsWith('http:'))
  const origins = new Set([isCustom ? deepPath : baseUri, ...originWhitelist].map(originOf).filter(isSafe))
  return (origin: string) => origins.has(origin)
}
