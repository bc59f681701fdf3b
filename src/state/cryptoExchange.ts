import type { Action } from './Action'
import { resetOnLogout } from './resetOnLogout'
import type { GuiCurrencyInfo } from './types/wallets'
import { update } from './update'
import type { ZelkSwapRequest } from '../../core-shim/types/swap'

export interface CryptoExchangeState {
  fromWalletId: string | null
  toWalletId: string | null
  fromCurrencyCode: string | null
  toCurrencyCode: string | null
  fromNativeAmount: string
  toNativeAmount: string
  fromWalletPrimaryInfo: GuiCurrencyInfo
  toWalletPrimaryInfo: GuiCurrencyInfo
  fromCurrencyIcon: string | null
  toCurrencyIcon: string | null
  fromCurrencyIconDark: string | null
  toCurrencyIconDark: string | null
  fromBalanceMessage: string
  toBalanceMessage: string
  insufficientError: boolean
  genericShapeShiftError: string | null
  forceUpdateGuiCounter: number // a change makes the scene read its amount anew
  shiftPendingTransaction: boolean
  calculatingMax: boolean
}

const emptyPrimaryInfo: GuiCurrencyInfo = {
  displayCurrencyCode: '',
  exchangeCurrencyCode: '',
  displayDenomination: { name: '', multiplier: '1' },
  exchangeDenomination: { name: '', multiplier: '1' },
}

const initialState: CryptoExchangeState = {
  fromWalletId: null,
  toWalletId: null,
  fromCurrencyCode: null,
  toCurrencyCode: null,
  fromNativeAmount: '0',
  toNativeAmount: '0',
  fromWalletPrimaryInfo: emptyPrimaryInfo,
  toWalletPrimaryInfo: emptyPrimaryInfo,
  fromCurrencyIcon: null,
  toCurrencyIcon: null,
  fromCurrencyIconDark: null,
  toCurrencyIconDark: null,
  fromBalanceMessage: '',
  toBalanceMessage: '',
  insufficientError: false,
  genericShapeShiftError: null,
  forceUpdateGuiCounter: 0,
  shiftPendingTransaction: false,
  calculatingMax: false,
}

/** Whether the form still holds what a quote was asked for: wallets, amounts and limits of another one mean nothing there. */
export const isAskedBy = (form: CryptoExchangeState, { fromCurrencyCode, fromWallet, toCurrencyCode, toWallet }: ZelkSwapRequest) =>
  fromWallet.id === form.fromWalletId && toWallet.id === form.toWalletId && fromCurrencyCode === form.fromCurrencyCode && toCurrencyCode === form.toCurrencyCode

const noAmounts = { fromNativeAmount: '0', toNativeAmount: '0', genericShapeShiftError: null }

/** The form of the exchange scene. */
export const cryptoExchange = resetOnLogout((state: CryptoExchangeState = initialState, action: Action): CryptoExchangeState => {
  switch (action.type) {
    case 'SELECT_FROM_WALLET_CRYPTO_EXCHANGE':
      return update(state, {
        ...noAmounts,
        fromWalletId: action.data.walletId,
        fromWalletPrimaryInfo: action.data.primaryInfo,
        fromCurrencyCode: action.data.currencyCode,
        fromCurrencyIcon: action.data.symbolImage,
        fromCurrencyIconDark: action.data.symbolImageDarkMono,
        fromBalanceMessage: action.data.balanceMessage,
        insufficientError: false,
        calculatingMax: false, // it was asked for another wallet
      })
    case 'SELECT_TO_WALLET_CRYPTO_EXCHANGE':
      return update(state, {
        ...noAmounts,
        toWalletId: action.data.walletId,
        toWalletPrimaryInfo: action.data.primaryInfo,
        toCurrencyCode: action.data.currencyCode,
        toCurrencyIcon: action.data.symbolImage,
        toCurrencyIconDark: action.data.symbolImageDarkMono,
        toBalanceMessage: action.data.balanceMessage,
      })
    case 'UPDATE_SWAP_QUOTE': {
      const { quote, request } = action.data
      if (!isAskedBy(state, request)) return state
      const { fromNativeAmount, toNativeAmount } = quote
      return update(state, { fromNativeAmount, toNativeAmount, insufficientError: false, genericShapeShiftError: null })
    }
    case 'RECEIVED_INSUFFICIENT_FUNDS_ERROR':
      return update(state, { insufficientError: true, genericShapeShiftError: null })
    case 'GENERIC_SHAPE_SHIFT_ERROR':
      return update(state, { genericShapeShiftError: action.data })
    case 'START_SHIFT_TRANSACTION':
      return update(state, { shiftPendingTransaction: true })
    case 'DONE_SHIFT_TRANSACTION':
      return update(state, { shiftPendingTransaction: false })
    case 'START_CALC_MAX':
      return update(state, { calculatingMax: true })
    case 'STOP_CALC_MAX':
      return update(state, { calculatingMax: false })
    case 'SET_FROM_WALLET_MAX':
      return update(state, { fromNativeAmount: action.data, calculatingMax: false, forceUpdateGuiCounter: state.forceUpdateGuiCounter + 1 })
    case 'SHIFT_COMPLETE': // an exchange that is being made may end after the next one has begun
      return update(initialState, { shiftPendingTransaction: state.shiftPendingTransaction })
    default:
      return state
  }
})
