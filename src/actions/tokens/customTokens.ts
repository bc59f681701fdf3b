import { sprintf } from 'sprintf-js'

import { changeTokens, keepKnownTokens, updateEnabledTokens } from './enabledTokens'
import type { CustomTokenInfo, ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { mergeTokens } from '../../helpers/tokens'
import { strings } from '../../locales/strings'
import { holdScene } from '../../navigation/Actions'
import { holdAccount } from '../../state/holdAccount'
import type { RootState } from '../../state/rootReducer'
import { changeSyncedSettings, updateSettings } from '../../state/settings/syncedSettings'
import type { GetState, ThunkAction } from '../../state/thunk'
import type { SyncedAccountSettings } from '../../state/types/settings'
import { refreshWallets } from '../wallets/refreshWallet'

export const assembleCustomToken = (
  currencyName: string,
  currencyCode: string,
  contractAddress: string,
  denomination: string,
  walletType: string,
): CustomTokenInfo => ({
  currencyName,
  currencyCode,
  contractAddress,
  denomination,
  multiplier: denomination,
  denominations: [{ name: currencyCode, multiplier: denomination, symbol: '' }],
  isVisible: true,
  walletType,
})

interface AddedToken {
  walletId: string
  newTokenObj: CustomTokenInfo
  setSettings: SyncedAccountSettings
  enabledTokensOnWallet: string[]
}

/** Describes a token to the account, in place of one with the same code, and switches it on in the wallet. */
export async function addTokenAsync(
  walletId: string,
  currencyName: string,
  currencyCode: string,
  contractAddress: string,
  denomination: string,
  { core: { account } }: RootState,
): Promise<AddedToken> {
  const wallet = account.currencyWallets[walletId]
  if (currencyCode === wallet.currencyInfo.currencyCode) throw new Error(sprintf(strings.error_token_exists, currencyCode))
  const newTokenObj = assembleCustomToken(currencyName, currencyCode, contractAddress, denomination, wallet.type)
  await wallet.addCustomToken(newTokenObj)
  const setSettings = await changeSyncedSettings(account, (settings) =>
    updateSettings(settings, { customTokens: mergeTokens([newTokenObj], settings.customTokens) }),
  )
  const codes = await changeTokens(wallet, (chosen) => [...chosen, currencyCode])
  return { walletId, newTokenObj, setSettings, enabledTokensOnWallet: keepKnownTokens(wallet, codes, setSettings.customTokens) }
}

export const addNewToken =
  (walletId: string, currencyName: string, currencyCode: string, contractAddress: string, denomination: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const scene = holdScene()
    dispatch({ type: 'ADD_TOKEN_START' })
    try {
      const added = await addTokenAsync(walletId, currencyName, currencyCode, contractAddress, denomination, getState())
      if (!isHere()) return
      const { newTokenObj: tokenObj, setSettings: settings, enabledTokensOnWallet: enabledTokens } = added
      dispatch({ type: 'ADD_NEW_CUSTOM_TOKEN_SUCCESS', data: { walletId, tokenObj, settings, enabledTokens } })
      dispatch(refreshWallets([walletId]))
      scene.pop()
    } catch (error) {
      if (isHere()) dispatch({ type: 'ADD_NEW_CUSTOM_TOKEN_FAILURE' })
      throw error
    }
  }

/** The wallets that have the user's own token on. Where the chain has such a code built in, it means that one. */
function findWallets({ core, ui }: RootState, currencyCode: string): ZelkCurrencyWallet[] {
  const records = Object.values(ui.wallets.byId).filter(
    ({ currencyNames, enabledTokens }) => enabledTokens.includes(currencyCode) && !(currencyCode in currencyNames),
  )
  return records.flatMap(({ id }) => core.account.currencyWallets[id] ?? [])
}

/** The token as it is from now on, in every wallet that has it on. */
export const editCustomToken =
  (
    walletId: string,
    currencyName: string,
    currencyCode: string,
    contractAddress: string,
    denomination: string,
    oldCurrencyCode: string,
  ): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const scene = holdScene()
    dispatch({ type: 'EDIT_CUSTOM_TOKEN_START' })
    try {
      const before = getState()
      const coreWalletsToUpdate = findWallets(before, oldCurrencyCode)
      const added = await addTokenAsync(walletId, currencyName, currencyCode, contractAddress, denomination, before)
      const { newTokenObj: tokenObj, setSettings, enabledTokensOnWallet } = added
      await Promise.all(coreWalletsToUpdate.map((wallet) => wallet.addCustomToken(tokenObj)))
      const tokens = { [walletId]: enabledTokensOnWallet }
      if (currencyCode !== oldCurrencyCode) {
        const rename = (codes: string[]) => [...codes.filter((code) => code !== oldCurrencyCode && code !== currencyCode), currencyCode]
        const renameIn = async (wallet: ZelkCurrencyWallet) => {
          tokens[wallet.id] = keepKnownTokens(wallet, await changeTokens(wallet, rename), setSettings.customTokens)
        }
        await Promise.all(coreWalletsToUpdate.map(renameIn))
        await changeSyncedSettings(account, hideToken(oldCurrencyCode))
      }
      if (!isHere()) return

      if (currencyCode === oldCurrencyCode) {
        dispatch({ type: 'UPDATE_EXISTING_TOKEN_SUCCESS', data: { tokenObj } })
      } else if (before.ui.settings.customTokens.some((token) => token.currencyCode === currencyCode)) {
        dispatch({ type: 'OVERWRITE_THEN_DELETE_TOKEN_SUCCESS', data: { tokenObj, oldCurrencyCode, coreWalletsToUpdate } })
      } else {
        const data = { walletId, code: currencyCode, coreWalletsToUpdate, enabledTokensOnWallet, oldCurrencyCode, setSettings, tokenObj }
        dispatch({ type: 'ADD_NEW_TOKEN_THEN_DELETE_OLD_SUCCESS', data })
      }
      dispatch({ type: 'ENABLED_TOKENS_LOADED', data: tokens })
      dispatch(refreshWallets([...new Set([walletId, ...coreWalletsToUpdate.map(({ id }) => id)])]))
      scene.pop()
    } catch (error) {
      if (isHere()) dispatch({ type: 'EDIT_CUSTOM_TOKEN_FAILURE' })
      throw error
    }
  }

const hideToken =
  (currencyCode: string) =>
  (settings: SyncedAccountSettings): SyncedAccountSettings => {
    const customTokens = settings.customTokens.map((token) => (token.currencyCode === currencyCode ? { ...token, isVisible: false } : token))
    return updateSettings(settings, { customTokens })
  }

/** Hides the token, whose record stays, and switches it off wherever it is on. */
export async function deleteCustomTokenAsync(currencyCode: string, getState: GetState): Promise<ZelkCurrencyWallet[]> {
  const wallets = findWallets(getState(), currencyCode)
  await changeSyncedSettings(getState().core.account, hideToken(currencyCode))
  await Promise.all(wallets.map((wallet) => updateEnabledTokens(wallet, [], [currencyCode])))
  return wallets
}

export const deleteCustomToken =
  (currencyCode: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const scene = holdScene()
    const ids = (await deleteCustomTokenAsync(currencyCode, getState)).map(({ id }) => id)
    if (!isHere()) return
    const { byId } = getState().ui.wallets
    const tokens = ids.flatMap((id) => (byId[id] == null ? [] : [[id, byId[id].enabledTokens.filter((code) => code !== currencyCode)]]))
    dispatch({ type: 'ENABLED_TOKENS_LOADED', data: Object.fromEntries(tokens) })
    dispatch({ type: 'DELETE_CUSTOM_TOKEN_SUCCESS', data: { currencyCode } })
    dispatch(refreshWallets(ids))
    scene.pop()
  }
