/** How a partner's page is opened. */
export interface GuiPlugin {
  pluginId: string
  storeId: string // where the page's values lie in the account's data store
  baseUri: string
  baseQuery?: { [key: string]: string }
  queryPromoCode?: string
  lockUriPath?: boolean
  needsCountryCode?: boolean
  displayName: string
  originWhitelist?: string[]
  permissions?: Array<'camera' | 'location'>
  mandatoryPermissions?: boolean
}

/** A site that a wallet is connected to. */
export interface WcConnectionInfo {
  dAppName: string
  dAppUrl: string
  timeConnected: string
  walletName: string
  walletId: string
  uri: string
  icon: string
}
