import type { Action } from './Action'
import { update } from './update'
import type { ZelkLobby } from '../../core-shim/types/loginRequests'

export interface ZelkLoginState {
  lobby: ZelkLobby | null
  error: string | null
  isProcessing: boolean
}

const initialState: ZelkLoginState = { lobby: null, error: null, isProcessing: false }

/** The login on another device that waits for approval. */
export function zelkLogin(state = initialState, action: Action): ZelkLoginState {
  switch (action.type) {
    case 'PROCESS_ZELK_LOGIN':
      return update(state, { isProcessing: true })
    case 'ZELK_LOBBY_ACCEPT_FAILED':
      return update(state, { isProcessing: false })
    case 'INVALIDATE_ZELK_LOBBY':
      return initialState
    case 'SET_LOBBY_ERROR':
      return update(state, { lobby: null, error: action.data, isProcessing: false })
    case 'SAVE_ZELK_LOBBY':
      return update(state, { lobby: action.data, error: null, isProcessing: false })
    default:
      return state
  }
}
