/*
 * Gathers in one constant, built when the module loads, what the core is started with: keys,
 * device description, log levels, crash hooks and plug-ins. A plug-in's value is either a switch
 * fixed here or a setting from `EnvConfig`.
 */
import type { ZelkContextOptions } from '../../core-shim/types/root'
import { deviceInfo } from '../../platform/deviceInfo'
import { leaveBreadcrumb, reportCrash } from '../helpers/crashReports'
import { currencyPlugins } from '../helpers/currencyPlugins'
import { EnvConfig } from '../helpers/EnvConfig'

const ratePlugins: ZelkContextOptions['plugins'] = {
  bitmax: true,
  'shapeshift-rate': false,
  compound: true,
  coinbase: true,
  coincap: true,
  coinmonitor: true,
  coingecko: true,
  constantRate: true,
  coincapLegacy: false,
  zelkRates: true,
  nomics: EnvConfig.NOMICS_INIT,
  currencyconverterapi: EnvConfig.CURRENCYCONVERTERAPI_INIT,
  wazirx: true,
}

/**
 * Spread last into `plugins`, so an entry here would win over one of the same name in the other
 * two tables.
 */
const swapPlugins: ZelkContextOptions['plugins'] = {
  changelly: EnvConfig.CHANGELLY_INIT,
  changenow: EnvConfig.CHANGE_NOW_INIT,
  exolix: EnvConfig.EXOLIX_INIT,
  foxExchange: EnvConfig.FOX_INIT,
  godex: EnvConfig.GODEX_INIT,
  sideshift: EnvConfig.SIDESHIFT_INIT,
  switchain: EnvConfig.SWITCHAIN_INIT,
  transfer: true,
}

/** What the app tells the wallet core at start. */
export const coreOptions: ZelkContextOptions = {
  apiKey: EnvConfig.CORVALT_API_KEY,
  appId: '',
  crashReporter: {
    logBreadcrumb: ({ message, metadata }) => leaveBreadcrumb(message, metadata),
    // Files the metadata under the name of its source: `{ x: 1 }` from `a` becomes `{ a: { x: 1 }
    // }`.
    logCrash: ({ error, metadata, source }) => void reportCrash(error, { [source]: metadata }),
  },
  deviceDescription: `${deviceInfo.brand} ${deviceInfo.model}`,
  logSettings: { defaultLogLevel: 'warn', sources: { 'zelk-core': 'warn' } },
  plugins: { ...currencyPlugins, ...ratePlugins, ...swapPlugins },
}
