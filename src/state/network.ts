/*
 * Holds whether the app is connected, which is assumed until a NETWORK/NETWORK_STATUS action says
 * otherwise.
 */
import type { Action } from './Action'
import { update } from './update'

export interface NetworkState {
  isConnected: boolean
}

export const initialState: NetworkState = { isConnected: true }

export function network(state = initialState, action: Action): NetworkState {
  return action.type === 'NETWORK/NETWORK_STATUS' ? update(state, { isConnected: action.data.isConnected }) : state
}
