import type { Json } from '../../core-shim/types/root'

interface Settings {
  // keys
  CORVALT_API_KEY?: string
  BUGSNAG_API_KEY?: string
  AZTECO_API_KEY?: string

  // settings of the core's plug-ins
  BINANCE_SMART_CHAIN_INIT?: Json
  CHANGELLY_INIT?: Json
  CHANGE_NOW_INIT?: Json
  CURRENCYCONVERTERAPI_INIT?: Json
  ETHEREUM_INIT?: Json
  EXOLIX_INIT?: Json
  FANTOM_INIT?: Json
  FIO_INIT?: Json
  FOX_INIT?: Json
  GODEX_INIT?: Json
  MONERO_INIT?: Json
  NOMICS_INIT?: Json
  POLYGON_INIT?: Json
  SIDESHIFT_INIT?: Json
  SWITCHAIN_INIT?: Json
  CHANGE_NOW_API_KEY?: string
  ETHERSCAN_API_KEY?: string
  INFURA_PROJECT_ID?: string

  // the app's own servers: whatever needs a missing one rests
  ANALYTICS_SERVER?: string
  LOGIN_SERVER?: string
  LOGIN_SERVER_KEY?: string
  NAMING_SERVER?: string // addresses of domains
  NOTIFICATION_SERVER?: string
  RATE_HISTORY_SERVER?: string
  REPORT_SERVER?: string // users' reports of what went wrong
  UTILITY_SERVER?: string // referrals, promotions, app events

  // the partners' pages, by the ids of their plug-ins: "https://…" and the key by which they know us
  PARTNERS?: { [partner: string]: { site?: string; appSite?: string; key?: string } }
  PARTNER_ORDER_SERVER?: string // takes the orders that a partner's page has the app make

  // the app
  CRASH_REPORT_SERVER?: string
  DEBUG_CORE?: boolean
  DEBUG_VERBOSE_ERRORS?: boolean
  DISABLE_WARNINGS?: boolean
  ENABLE_STORE_PERF_LOGGING?: boolean
  HIDE_IS_MOUNTED?: boolean
  LOG_SERVER?: { host: string; port: number | string }
  USE_FIREBASE?: boolean
  ZELK_CONTENT_SERVER?: string

  // development builds alone
  DEBUG_PLUGINS?: boolean
  USE_FAKE_CORE?: boolean
  YOLO_DEEP_LINK?: string | null
  YOLO_PASSWORD?: string
  YOLO_USERNAME?: string
}

/** What whoever builds the app wrote into env.json, a file that git ignores and that may be missing. An absent key counts as off. */
export const EnvConfig: Settings = { ...require('../../env.json') }

if (!__DEV__) {
  for (const key of ['DEBUG_PLUGINS', 'USE_FAKE_CORE', 'YOLO_DEEP_LINK', 'YOLO_PASSWORD', 'YOLO_USERNAME'] as const) delete EnvConfig[key]
}

// Single keys do where their plug-in has no record of its own.
const { CHANGE_NOW_API_KEY, ETHERSCAN_API_KEY, INFURA_PROJECT_ID } = EnvConfig
if (ETHERSCAN_API_KEY || INFURA_PROJECT_ID) EnvConfig.ETHEREUM_INIT ??= { etherscanApiKey: ETHERSCAN_API_KEY, infuraProjectId: INFURA_PROJECT_ID }
if (CHANGE_NOW_API_KEY) EnvConfig.CHANGE_NOW_INIT ??= { apiKey: CHANGE_NOW_API_KEY }
