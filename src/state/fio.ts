import type { Action } from './Action'
import type { CcWalletMap } from './types/fio'
import { update } from './update'

export interface FioState {
  /** Ids of settled requests, by the list that they leave: paid or rejected ones PENDING, cancelled ones SENT. The network may still list them for a while. */
  closedRequests: { PENDING: number[]; SENT: number[] }
  connectedWalletsByFioAddress: { [fioAddress: string]: CcWalletMap }
  expiredLastChecks: { [domain: string]: Date }
  expiredChecking: boolean
  expireReminderShown: boolean
  walletsCheckedForExpired: { [walletId: string]: true }
}

const initialState: FioState = {
  closedRequests: { PENDING: [], SENT: [] },
  connectedWalletsByFioAddress: {},
  expiredLastChecks: {},
  expiredChecking: false,
  expireReminderShown: false,
  walletsCheckedForExpired: {},
}

export function fio(state = initialState, action: Action): FioState {
  switch (action.type) {
    case 'FIO/UPDATE_CONNECTED_WALLETS_FOR_FIO_ADDRESS': {
      const { fioAddress, ccWalletMap } = action.data
      const wallets = update(state.connectedWalletsByFioAddress[fioAddress] ?? {}, ccWalletMap)
      return update(state, { connectedWalletsByFioAddress: update(state.connectedWalletsByFioAddress, { [fioAddress]: wallets }) })
    }
    case 'FIO/CLOSE_REQUEST': {
      const { id, kind } = action.data
      return update(state, { closedRequests: { ...state.closedRequests, [kind]: [...state.closedRequests[kind], id] } })
    }
    case 'FIO/SET_LAST_EXPIRED_CHECKS':
      return update(state, { expiredLastChecks: action.data })
    case 'FIO/CHECKING_EXPIRED':
      return update(state, { expiredChecking: action.data })
    case 'FIO/EXPIRED_REMINDER_SHOWN':
      return update(state, { expireReminderShown: true })
    case 'FIO/WALLETS_CHECKED_FOR_EXPIRED':
      return update(state, { walletsCheckedForExpired: action.data })
    default:
      return state
  }
}
