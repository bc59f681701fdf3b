import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { FIO_WALLET_TYPE } from '../../helpers/constants'
import type { Action } from '../Action'
import { reuse } from '../reuse'
import { update } from '../update'
import type { WalletsById } from './byId'
import { byId } from './byId'

export interface WalletsState {
  byId: WalletsById
  activeWalletIds: string[] // may name wallets that are still loading
  archivedWalletIds: string[]
  selectedWalletId: string
  selectedCurrencyCode: string
  addTokenPending: boolean
  manageTokensPending: boolean
  walletLoadingProgress: { [walletId: string]: number } // 0 to 1
  fioWallets: ZelkCurrencyWallet[]
}

const initialState: WalletsState = {
  byId: {},
  activeWalletIds: [],
  archivedWalletIds: [],
  selectedWalletId: '',
  selectedCurrencyCode: '',
  addTokenPending: false,
  manageTokensPending: false,
  walletLoadingProgress: {},
  fioWallets: [],
}

export const wallets = (state: WalletsState = initialState, action: Action): WalletsState => rest(update(state, { byId: byId(state.byId, action) }), action)

function rest(state: WalletsState, action: Action): WalletsState {
  switch (action.type) {
    case 'CORE/WALLETS/UPDATE_WALLETS': {
      const { activeWalletIds, archivedWalletIds, currencyWallets } = action.data
      const fioWallets = Object.values(currencyWallets).filter((wallet) => wallet.type === FIO_WALLET_TYPE)
      return update(state, {
        activeWalletIds: reuse(state.activeWalletIds, activeWalletIds),
        archivedWalletIds: reuse(state.archivedWalletIds, archivedWalletIds),
        fioWallets: isSameList(state.fioWallets, fioWallets) ? state.fioWallets : fioWallets,
      })
    }
    case 'ACCOUNT_INIT_COMPLETE': {
      const { activeWalletIds, archivedWalletIds, walletId, currencyCode } = action.data
      return update(state, {
        activeWalletIds,
        archivedWalletIds,
        selectedWalletId: walletId || state.selectedWalletId,
        selectedCurrencyCode: currencyCode || state.selectedCurrencyCode,
      })
    }
    case 'UI/WALLETS/SELECT_WALLET':
      return update(state, { selectedWalletId: action.data.walletId, selectedCurrencyCode: action.data.currencyCode })
    case 'ADD_TOKEN_START':
      return update(state, { addTokenPending: true })
    case 'ADD_NEW_CUSTOM_TOKEN_SUCCESS':
    case 'ADD_NEW_CUSTOM_TOKEN_FAILURE':
      return update(state, { addTokenPending: false })
    case 'MANAGE_TOKENS_START':
      return update(state, { manageTokensPending: true })
    case 'MANAGE_TOKENS_SUCCESS':
      return update(state, { manageTokensPending: false })
    case 'INSERT_WALLET_IDS_FOR_PROGRESS':
      return update(state, { walletLoadingProgress: Object.fromEntries(action.data.activeWalletIds.map((id) => [id, 0])) })
    case 'UPDATE_WALLET_LOADING_PROGRESS': {
      const { walletId, addressLoadingProgress } = action.data
      return addressLoadingProgress < state.walletLoadingProgress[walletId] ? state : setProgress(state, walletId, addressLoadingProgress)
    }
    case 'RESET_WALLET_LOADING_PROGRESS':
      return setProgress(state, action.data.walletId, 0.05)
    default:
      return state
  }
}

const setProgress = (state: WalletsState, walletId: string, progress: number) =>
  update(state, { walletLoadingProgress: update(state.walletLoadingProgress, { [walletId]: progress }) })

const isSameList = <Item>(a: Item[], b: Item[]) => a.length === b.length && a.every((item, i) => item === b[i])
