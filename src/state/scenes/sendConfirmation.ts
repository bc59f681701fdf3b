import type { ZelkMetadata, ZelkSpendInfo, ZelkTransaction } from '../../../core-shim/types/transaction'
import { sum } from '../../helpers/arithmetic'
import type { Action } from '../Action'
import type { GuiMakeSpendInfo } from '../types/GuiMakeSpendInfo'
import { update } from '../update'

export interface SendConfirmationState {
  forceUpdateGuiCounter: number // a change makes the scene read its inputs anew
  guiMakeSpendInfo: GuiMakeSpendInfo
  spendInfo: ZelkSpendInfo | null
  transactionMetadata: ZelkMetadata | null
  nativeAmount: string
  transaction: ZelkTransaction | null // unsigned
  pending: boolean
  error: Error | null
  pin: string
  authRequired: 'pin' | 'none'
  maxSpendSet: boolean
  isSendUsingFioAddress: boolean
}

export const initialState = {
  forceUpdateGuiCounter: 0,
  guiMakeSpendInfo: {
    networkFeeOption: 'standard',
    customNetworkFee: {},
    publicAddress: '',
    nativeAmount: '',
    metadata: { name: '', category: '', notes: '', amountFiat: 0, bizId: 0 },
  },
  spendInfo: null,
  transactionMetadata: null,
  nativeAmount: '',
  transaction: {
    txid: '',
    currencyCode: '',
    nativeAmount: '',
    networkFee: '',
    parentNetworkFee: '',
    signedTx: '',
    date: 0,
    blockHeight: -1,
    ourReceiveAddresses: [],
    metadata: {},
    otherParams: {},
  },
  pending: false,
  error: null,
  pin: '',
  authRequired: 'none',
  maxSpendSet: false,
  isSendUsingFioAddress: false,
} satisfies SendConfirmationState

/** The spend that is being edited. */
export function sendConfirmation(state: SendConfirmationState = initialState, action: Action): SendConfirmationState {
  switch (action.type) {
    case 'UI/SEND_CONFIRMATION/RESET':
      return initialState
    case 'UI/SEND_CONFIRMATION/NEW_SPEND_INFO': {
      const { spendInfo, authRequired } = action.data
      const amounts = spendInfo.spendTargets.map((target) => target.nativeAmount ?? '')
      const fioFlags = spendInfo.spendTargets.flatMap((target) => target.otherParams?.isSendUsingFioAddress ?? [])
      return {
        ...state,
        guiMakeSpendInfo: followSpendInfo(state.guiMakeSpendInfo, spendInfo),
        spendInfo,
        nativeAmount: amounts[0] ? sum(amounts) : state.nativeAmount,
        transaction: null,
        error: null,
        transactionMetadata: spendInfo.metadata ?? null,
        authRequired,
        isSendUsingFioAddress: fioFlags.at(-1) ?? false,
      }
    }
    case 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION': {
      const { error, forceUpdateGui, guiMakeSpendInfo, transaction } = action.data
      const { customNetworkFee = state.guiMakeSpendInfo.customNetworkFee, metadata } = guiMakeSpendInfo
      return {
        ...state,
        guiMakeSpendInfo: {
          ...state.guiMakeSpendInfo,
          ...guiMakeSpendInfo,
          metadata: { ...state.guiMakeSpendInfo.metadata, ...metadata },
          customNetworkFee,
        },
        forceUpdateGuiCounter: state.forceUpdateGuiCounter + (forceUpdateGui ? 1 : 0),
        nativeAmount: guiMakeSpendInfo.nativeAmount || state.nativeAmount,
        transaction,
        error,
        transactionMetadata: metadata?.name ? metadata : state.transactionMetadata,
      }
    }
    case 'UI/SEND_CONFIRMATION/NEW_PIN':
      return update(state, { pin: action.data.pin })
    case 'UI/SEND_CONFIRMATION/UPDATE_SPEND_PENDING':
      return update(state, { pending: action.data.pending })
    case 'UI/SEND_CONFIRMATION/SET_MAX_SPEND':
      return update(state, { maxSpendSet: action.data })
    default:
      return state
  }
}

function followSpendInfo(previous: GuiMakeSpendInfo, spendInfo: ZelkSpendInfo): GuiMakeSpendInfo {
  const { customNetworkFee = previous.customNetworkFee, metadata, networkFeeOption, spendTargets } = spendInfo
  const [target] = spendTargets
  const next = {
    ...previous,
    networkFeeOption: networkFeeOption || previous.networkFeeOption,
    customNetworkFee,
    spendTargets,
    publicAddress: target?.publicAddress || previous.publicAddress,
    nativeAmount: target?.nativeAmount || previous.nativeAmount,
    metadata: { ...previous.metadata, ...metadata },
  }
  const uniqueIdentifier = target?.otherParams?.uniqueIdentifier
  return uniqueIdentifier ? { ...next, uniqueIdentifier } : next
}
