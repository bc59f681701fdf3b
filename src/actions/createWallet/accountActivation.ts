import type { ActivationConfigMethods } from '../../../core-shim/types/currencyConfig'
import type { ActivationWalletMethods } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showError } from '../../components/themed/showError'
import { getPluginId } from '../../helpers/specialCurrencyInfo'
import { holdAccount } from '../../state/holdAccount'
import type { GetState, ThunkAction } from '../../state/thunk'
import type { HandleAvailableStatus } from '../../state/types/scenes'

type QuoteRequest = Parameters<ActivationWalletMethods['getAccountActivationQuote']>[0]

const quoteTime = 26000
const statusOfErrors: { [name: string]: HandleAvailableStatus | undefined } = {
  ErrorAccountUnavailable: 'UNAVAILABLE',
  ErrorInvalidAccountName: 'INVALID',
}

// A chain without paid accounts has none of these methods: the call then fails like any other.
const getMethods = (getState: GetState, walletType: string) => {
  const { currencyInfo, otherMethods } = getState().core.account.currencyConfig[getPluginId(walletType)]
  return { currencyCode: currencyInfo.currencyCode, methods: otherMethods as ActivationConfigMethods }
}

// What these find out counts until their signal ends: the user has gone on to another question by then.

/** Asks what an account costs, and which currencies pay for it. */
export const fetchAccountActivationInfo =
  (walletType: string, signal?: AbortSignal): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const isWanted = () => isHere() && !signal?.aborted
    try {
      const { currencyCode, methods } = getMethods(getState, walletType)
      const [{ result }, activationCost] = await Promise.all([methods.getActivationSupportedCurrencies(), methods.getActivationCost(currencyCode)])
      const supportedCurrencies = { ...result, FTC: false }
      if (isWanted()) dispatch({ type: 'ACCOUNT_ACTIVATION_INFO', data: { walletType, supportedCurrencies, activationCost } })
    } catch (error) {
      if (isWanted()) showError(error)
    }
  }

/** Asks whether the name of an account is still free. */
export const checkHandleAvailability =
  (walletType: string, accountName: string, signal?: AbortSignal): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    dispatch({ type: 'IS_CHECKING_HANDLE_AVAILABILITY', data: true })
    let status: HandleAvailableStatus
    try {
      const { result } = await getMethods(getState, walletType).methods.validateAccount(accountName)
      status = result === 'AccountAvailable' ? 'AVAILABLE' : 'UNKNOWN_ERROR'
    } catch (error) {
      console.log(`checkHandleAvailability error: ${String(error)}`)
      status = statusOfErrors[(error as Error | undefined)?.name ?? ''] ?? 'UNKNOWN_ERROR'
    }
    if (isHere() && !signal?.aborted) dispatch({ type: 'HANDLE_AVAILABLE_STATUS', data: status })
  }

/** Asks for the payment that opens the new wallet's account. */
export const fetchWalletAccountActivationPaymentInfo =
  (quoteRequest: QuoteRequest, createdWallet: ZelkCurrencyWallet, signal?: AbortSignal): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const isWanted = () => isHere() && !signal?.aborted
    const timer = setTimeout(() => {
      if (!isWanted()) return
      const message = 'Network Timeout'
      showError(message)
      dispatch({ type: 'WALLET_ACCOUNT_ACTIVATION_ESTIMATE_ERROR', data: message })
    }, quoteTime)
    signal?.addEventListener('abort', () => clearTimeout(timer))
    try {
      const { getAccountActivationQuote } = createdWallet.otherMethods as ActivationWalletMethods
      const quote = await getAccountActivationQuote(quoteRequest)
      clearTimeout(timer)
      if (isWanted()) dispatch({ type: 'ACCOUNT_ACTIVATION_PAYMENT_INFO', data: { ...quote, currencyCode: quoteRequest.currencyCode, request: quoteRequest } })
    } catch (error) {
      // the time-out follows, and leads back to the choice of a wallet
      if (isWanted()) showError(error)
    }
  }
