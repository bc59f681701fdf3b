import { EnvConfig } from '../EnvConfig'

// In local builds and browser tests a page of our own plays all partners. It lies under the machine's other name: for the browser that is a foreign site.
const localServers = process.env.EXPO_PUBLIC_SERVERS?.startsWith('/') ? process.env.EXPO_PUBLIC_SERVERS : undefined
export const isLocal = localServers != null

function getLocalPage(): string {
  const { hostname, port, protocol } = location
  return `${protocol}//${hostname === 'localhost' ? '127.0.0.1' : 'localhost'}${port === '' ? '' : `:${port}`}${localServers}/partner/site`
}

export function getPartner(name: string) {
  if (isLocal) return { site: getLocalPage(), appSite: getLocalPage(), key: 'local' }
  return EnvConfig.PARTNERS?.[name] ?? {}
}

/** Where the orders go that a page has the app make. */
export const getOrderSite = () => (isLocal ? getLocalPage() : EnvConfig.PARTNER_ORDER_SERVER)
