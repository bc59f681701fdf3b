/*
 * Keeps what is known about a paid wallet activation: whether a handle is available, what the
 * activation needs and costs, and how to pay for it. Each action replaces its own part whole and
 * leaves the others as they were, so results may arrive in any order.
 */
import type { Action } from '../Action'
import type { ActivationPaymentInfo, HandleActivationInfo, HandleAvailableStatus } from '../types/scenes'
import { update } from '../update'

interface CreateWalletState {
  isCheckingHandleAvailability: boolean
  handleAvailableStatus: HandleAvailableStatus | ''
  handleActivationInfo: HandleActivationInfo
  walletAccountActivationPaymentInfo: ActivationPaymentInfo
  walletAccountActivationQuoteError: string
}

/**
 * Complete in shape, so that nested fields can be read before anything has loaded.
 */
const initialState: CreateWalletState = {
  isCheckingHandleAvailability: false,
  handleAvailableStatus: '',
  handleActivationInfo: { walletType: '', supportedCurrencies: {}, activationCost: '' },
  walletAccountActivationPaymentInfo: { paymentAddress: '', amount: '', currencyCode: '', exchangeAmount: '', expireTime: 0 },
  walletAccountActivationQuoteError: '',
}

/** The paid activation that some chains ask for. */
export function createWallet(state = initialState, action: Action): CreateWalletState {
  switch (action.type) {
    case 'IS_CHECKING_HANDLE_AVAILABILITY':
      // The action's data is the flag itself, so a check can also be ended without a result.
      return update(state, { isCheckingHandleAvailability: action.data })
    case 'HANDLE_AVAILABLE_STATUS':
      // A result ends the check in the same step, so no state shows both a fresh answer and a
      // check still running for it.
      return update(state, { handleAvailableStatus: action.data, isCheckingHandleAvailability: false })
    case 'ACCOUNT_ACTIVATION_INFO':
      return update(state, { handleActivationInfo: action.data })
    case 'ACCOUNT_ACTIVATION_PAYMENT_INFO':
      return update(state, { walletAccountActivationPaymentInfo: action.data })
    case 'WALLET_ACCOUNT_ACTIVATION_ESTIMATE_ERROR':
      return update(state, { walletAccountActivationQuoteError: action.data })
    default:
      return state
  }
}
