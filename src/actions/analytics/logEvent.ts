/*
 * Sends an event two ways: to our own server with its parameters unchanged, and to the analytics
 * service under a translated name with renamed parameters. The server's request is started first
 * and left to run, while the caller waits for the service's calls. Either way is skipped when its
 * receiver is not set up.
 */
import { GlobalAnalytics } from '../../../ui-kit/GlobalAnalytics'
import { servers } from '../../helpers/servers'
import { utilWaterfall } from '../referral/utilWaterfall'

export interface EventParams {
  accountDate?: string // YYYY-MM
  installerId?: string
  currencyCode?: string
  /**
   * Its presence, even as 0, makes the service count a purchase as well.
   */
  dollarValue?: number
  pluginId?: string
  orderId?: string
}

/** How the analytics service calls our events. It gets no others. */
const serviceNames: { [event: string]: string | undefined } = {
  AppStart: 'Start_App',
  SignupWalletsCreated: 'Signup_Wallets_Created',
  LoadDeviceReferralFail: 'Load_Install_Reason_Fail',
  ActivateWalletStart: 'Activate_Wallet_Start',
  ActivateWalletSelect: 'Activate_Wallet_Select',
  ActivateWalletCancel: 'Activate_Wallet_Cancel',
  ActivateWalletSuccess: 'Activate_Wallet_Done',
  SwapQuote: 'Exchange_Shift_Quote',
  SwapStart: 'Exchange_Shift_Start',
  SwapSuccess: 'Exchange_Shift_Success',
  SwapFailed: 'Exchange_Shift_Failed',
  ZelkProviderConversion: 'ZelkProvider_Conversion_Success',
}

/** Counts an event. Never fails, and waits for no server of ours. */
export async function logEvent(event: string, params: EventParams = {}): Promise<void> {
  tellServer(event, params)
  await tellService(event, params)
}

function tellServer(event: string, params: EventParams) {
  if (servers.utility === '') return
  const headers = { 'Content-Type': 'application/json', Accept: 'application/json' }
  // The event comes after the spread, so no parameter can replace it. Failures are swallowed
  // because nobody awaits this promise.
  utilWaterfall('api/v1/event', { method: 'POST', headers, body: JSON.stringify({ ...params, event }) }).catch(() => {})
}

async function tellService(event: string, params: EventParams) {
  const { service } = GlobalAnalytics
  const name = serviceNames[event]
  if (service == null || name == null) return

  const { accountDate: adate, currencyCode: currency, dollarValue, installerId: aid, pluginId: plugin } = params
  // With a dollar value the later spread overwrites the currency: BTC and 12.345 become USD and
  // 12.35. Without one the coin's own code stays.
  const all = { adate, currency, aid, plugin, ...(dollarValue == null ? {} : { currency: 'USD', value: Math.round(dollarValue * 100) / 100 }) }
  // Drops what is null or undefined, so that absent parameters do not appear as keys.
  const given = Object.fromEntries(Object.entries(all).filter(([, value]) => value != null))
  await service.logEvent(name, given)
  if (dollarValue == null) return
  for (const purchase of ['purchase', 'ecommerce_purchase']) await service.logEvent(purchase, { ...given, items: [name] })
}
