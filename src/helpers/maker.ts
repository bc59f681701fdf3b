/** Where the app's maker can be reached. Example addresses, as in the texts, until there are real ones. */
export const ZELK_URL = 'https://zelk.example'
export const KNOWLEDGE_BASE_URL = 'https://support.zelk.example/support/home'
export const SUPPORT_TICKET_URL = 'https://support.zelk.example/support/tickets/new'
export const SUPPORT_EMAIL = 'support@zelk.example'
export const SUPPORT_PHONE = '+12025550100'
export const STORE_PAGES = { android: 'market://details?id=app.zelk', ios: 'https://zelk.example/store/ios' }
/** The web sites of swap providers that have terms. */
export const SWAP_PROVIDER_SITES = {
  changelly: 'https://changelly.example',
  changenow: 'https://changenow.example',
  foxExchange: 'https://foxexchange.example',
  switchain: 'https://switchain.example',
}

/** Pages that open the app. Phones know the first one as the app's own. */
export const DEEP_LINK_HOST = 'deep.zelk.example'
export const DOWNLOAD_HOST = 'dl.zelk.example'
