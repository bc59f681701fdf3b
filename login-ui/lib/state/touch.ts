import type { Action } from './Action'
import type { Touch } from '../types'

/** The device's biometry. */
export const touch = (state: Touch = false, action: Action): Touch => (action.type === 'SET_TOUCH' ? action.data : state)
