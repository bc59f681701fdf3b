import type { Action } from '../Action'
import { reuse } from '../reuse'
import type { GuiWallet } from '../types/wallets'
import { update } from '../update'
import { makeGuiWallet, refreshGuiWallet } from './makeGuiWallet'

export interface WalletsById {
  [walletId: string]: GuiWallet
}

/** The display records. What doesn't change keeps its identity, so that one wallet's news draws one wallet's rows. */
export function byId(state: WalletsById, action: Action): WalletsById {
  switch (action.type) {
    case 'CORE/WALLETS/UPDATE_WALLETS': {
      const { currencyWallets, receiveAddresses } = action.data
      const wallets = Object.entries(currencyWallets).map(([id, coreWallet]) => [
        id,
        state[id] == null ? makeGuiWallet(coreWallet, receiveAddresses[id]) : refreshGuiWallet(state[id], coreWallet, receiveAddresses[id]),
      ])
      return reuse(state, Object.fromEntries(wallets))
    }
    case 'UI/WALLETS/UPSERT_WALLETS': {
      const known = action.data.wallets.filter((wallet) => state[wallet.id] != null)
      return update(state, Object.fromEntries(known.map((wallet) => [wallet.id, refreshGuiWallet(state[wallet.id], wallet, state[wallet.id].receiveAddress)])))
    }
    case 'UI/WALLETS/REFRESH_RECEIVE_ADDRESS':
      return change(state, [action.data.walletId], () => ({ receiveAddress: action.data.receiveAddress }))
    case 'UPDATE_WALLET_ENABLED_TOKENS':
      return change(state, [action.data.walletId], () => ({ enabledTokens: action.data.tokens }))
    case 'ENABLED_TOKENS_LOADED':
      return change(state, Object.keys(action.data), ({ id }) => ({ enabledTokens: action.data[id] }))
    case 'ADD_NEW_CUSTOM_TOKEN_SUCCESS':
      return change(state, [action.data.walletId], () => ({ enabledTokens: action.data.enabledTokens }))
    case 'ADD_NEW_TOKEN_THEN_DELETE_OLD_SUCCESS': {
      const { coreWalletsToUpdate, oldCurrencyCode, tokenObj } = action.data
      return change(state, idsOf(coreWalletsToUpdate), ({ enabledTokens }) =>
        enabledTokens.includes(oldCurrencyCode)
          ? { enabledTokens: [...without(enabledTokens, oldCurrencyCode, tokenObj.currencyCode), tokenObj.currencyCode] }
          : {},
      )
    }
    case 'OVERWRITE_THEN_DELETE_TOKEN_SUCCESS': {
      const { coreWalletsToUpdate, oldCurrencyCode } = action.data
      return change(state, idsOf(coreWalletsToUpdate), ({ enabledTokens }) => ({ enabledTokens: without(enabledTokens, oldCurrencyCode) }))
    }
    default:
      return state
  }
}

function change(state: WalletsById, ids: string[], getChanges: (wallet: GuiWallet) => Partial<GuiWallet>): WalletsById {
  const known = ids.filter((id) => state[id] != null)
  return update(state, Object.fromEntries(known.map((id) => [id, reuse(state[id], { ...state[id], ...getChanges(state[id]) })])))
}

const idsOf = (wallets: Array<{ id: string }>) => wallets.map((wallet) => wallet.id)
const without = (codes: string[], ...unwanted: string[]) => codes.filter((code) => !unwanted.includes(code))
