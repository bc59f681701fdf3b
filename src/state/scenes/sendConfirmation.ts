import type { ZelkMetadata, ZelkSpendInfo, ZelkTransaction } from '../../../core-shim/types/transaction'
import { sum } from '../../helpers/arithmetic'
import type { Action } from '../Action'
import type { GuiMakeSpendInfo } from '../types/GuiMakeSpendInfo'
import { update } from '../update'

export interface SendConfirmationState {
  question: number // to the core; answers to earlier ones don't count
  forceUpdateGuiCounter: number // a change makes the scene read its inputs anew
  guiMakeSpendInfo: GuiMakeSpendInfo // what the scene was opened with, and each change since
  spendInfo: ZelkSpendInfo | null // the same as the core takes it
  transactionMetadata: ZelkMetadata | null
  nativeAmount: string // as it shows: of all payees together
  transaction: ZelkTransaction | null // unsigned
  isUnanswered: boolean // the network may have taken it: no other must go out in its place
  pending: boolean // a payment is being sent, if need be one whose scene has closed
  confirmed: ZelkTransaction | null // that payment, until its sender changes it
  error: Error | null
  pin: string
  pinLockedUntil: number // milliseconds since 1970, or 0
  authRequired: 'pin' | 'none'
  maxSpendSet: boolean
  isSendUsingFioAddress: boolean
}

export const initialState = {
  question: 0,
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
  isUnanswered: false,
  pending: false,
  confirmed: null,
  error: null,
  pin: '',
  pinLockedUntil: 0,
  authRequired: 'none',
  maxSpendSet: false,
  isSendUsingFioAddress: false,
} satisfies SendConfirmationState

/** Errors that tell the slider to go back, and the user nothing. */
export const isSliderMark = (error: Error | null): boolean => error != null && ['broadcastError', 'transactionCancelled'].includes(error.message)

/** A change of the confirmed payment takes the confirmation back. Once its scene has closed, the store holds the next payment: changes of that don't count. */
const takeBack = ({ confirmed, transaction }: SendConfirmationState) => (transaction === confirmed ? null : confirmed)

/** The spend that is being edited. */
export function sendConfirmation(state: SendConfirmationState = initialState, action: Action): SendConfirmationState {
  switch (action.type) {
    case 'UI/SEND_CONFIRMATION/RESET':
      return { ...initialState, question: state.question + 1, pending: state.pending, confirmed: state.confirmed }
    case 'UI/SEND_CONFIRMATION/NEW_QUESTION':
      return update(state, { question: state.question + 1, confirmed: takeBack(state) })
    case 'UI/SEND_CONFIRMATION/NEW_SPEND_INFO': {
      const { spendInfo, authRequired, guiMakeSpendInfo } = action.data
      const amounts = spendInfo.spendTargets.map((target) => target.nativeAmount ?? '')
      const isEmptied = spendInfo.spendTargets.length > 0 && spendInfo.spendTargets.every((target) => target.nativeAmount === '')
      const fioFlags = spendInfo.spendTargets.flatMap((target) => target.otherParams?.isSendUsingFioAddress ?? [])
      return {
        ...state,
        question: state.question + 1,
        guiMakeSpendInfo: followSpendInfo(mergeRequest(state.guiMakeSpendInfo, guiMakeSpendInfo), spendInfo),
        spendInfo,
        nativeAmount: isEmptied ? '' : amounts[0] ? sum(amounts) : state.nativeAmount,
        transaction: null,
        isUnanswered: false,
        confirmed: takeBack(state),
        error: null,
        transactionMetadata: guiMakeSpendInfo?.metadata?.name ? guiMakeSpendInfo.metadata : (spendInfo.metadata ?? null),
        authRequired,
        isSendUsingFioAddress: fioFlags.at(-1) ?? false,
      }
    }
    case 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION': {
      const { error, forceUpdateGui, transaction } = action.data
      const isUnanswered = state.isUnanswered && transaction === state.transaction
      return { ...state, forceUpdateGuiCounter: state.forceUpdateGuiCounter + (forceUpdateGui ? 1 : 0), transaction, isUnanswered, error }
    }
    case 'UI/SEND_CONFIRMATION/UNANSWERED':
      return update(state, { isUnanswered: true })
    case 'UI/SEND_CONFIRMATION/NEW_PIN':
      return update(state, { pin: action.data.pin })
    case 'UI/SEND_CONFIRMATION/PIN_REQUIRED':
      return update(state, { authRequired: 'pin' })
    case 'UI/SEND_CONFIRMATION/PIN_REFUSED':
      return update(state, { pinLockedUntil: action.data.lockedUntil })
    case 'UI/SEND_CONFIRMATION/UPDATE_SPEND_PENDING': {
      const { pending } = action.data
      // what is being sent doesn't change by itself
      return update(state, { pending, confirmed: pending ? state.transaction : null, question: state.question + (pending ? 1 : 0) })
    }
    case 'UI/SEND_CONFIRMATION/SET_MAX_SPEND':
      return update(state, { maxSpendSet: action.data })
    default:
      return state
  }
}

/** With its hooks and flags, and without waiting for the core. */
function mergeRequest(previous: GuiMakeSpendInfo, request: GuiMakeSpendInfo = {}): GuiMakeSpendInfo {
  const { customNetworkFee = previous.customNetworkFee, metadata } = request
  return { ...previous, ...request, metadata: { ...previous.metadata, ...metadata }, customNetworkFee }
}

function followSpendInfo(previous: GuiMakeSpendInfo, spendInfo: ZelkSpendInfo): GuiMakeSpendInfo {
  const { customNetworkFee = previous.customNetworkFee, metadata, networkFeeOption, spendTargets } = spendInfo
  const [target] = spendTargets
  return {
    ...previous,
    networkFeeOption: networkFeeOption || previous.networkFeeOption,
    customNetworkFee,
    spendTargets,
    publicAddress: target?.publicAddress || previous.publicAddress,
    nativeAmount: target?.nativeAmount ?? previous.nativeAmount,
    metadata: { ...previous.metadata, ...metadata },
    uniqueIdentifier: target?.otherParams?.uniqueIdentifier || undefined, // the tag that shows is the one that is sent
  }
}
