import { createCurrencyWallet } from './createCurrencyWallet'
import { selectWallet } from './selectWallet'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showFullScreenSpinner } from '../../components/themed/showFullScreenSpinner'
import { getPluginId, getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import { approveTokenTerms } from '../tokens/approveTokenTerms'
import { getEnabledTokensFromFile, setEnabledTokens, getEnabledTokens } from '../tokens/enabledTokens'

export interface PickedWallet {
  walletId: string
  currencyCode: string
}

const createWallet =
  (name: string, walletType: string): ThunkAction<Promise<ZelkCurrencyWallet>> =>
  async (dispatch, getState) => {
    const wallet = await dispatch(createCurrencyWallet(name, walletType, getState().ui.settings.defaultIsoFiat))
    dispatch(selectWallet(wallet.id, wallet.currencyInfo.currencyCode))
    return wallet
  }

export const createAndSelectWallet =
  (walletType: string): ThunkAction<Promise<PickedWallet>> =>
  async (dispatch, getState) => {
    const { initWalletName } = getSpecialCurrencyInfo(walletType)
    const wallet = await showFullScreenSpinner(strings.wallet_list_modal_creating_wallet, dispatch(createWallet(initWalletName, walletType)))
    return { walletId: wallet.id, currencyCode: wallet.currencyInfo.currencyCode }
  }

/** Enables a token, if need be in a new wallet. Nothing is picked when a logout comes between. */
export const createAndSelectToken =
  (walletType: string, currencyCode: string): ThunkAction<Promise<PickedWallet | undefined>> =>
  async (dispatch, getState) => {
    const { account, fileStore } = getState().core
    const { currencyInfo } = account.currencyConfig[getPluginId(walletType)]
    if (!(await approveTokenTerms(fileStore, currencyInfo.currencyCode))) return

    async function enable(): Promise<PickedWallet> {
      const loaded = Object.values(account.currencyWallets).find((wallet) => wallet.type === walletType)
      const wallet = loaded ?? (await dispatch(createWallet(currencyInfo.currencyCode, walletType)))
      const codes = await getEnabledTokensFromFile(wallet)
      await setEnabledTokens(wallet, [...new Set([...codes, currencyCode])])
      await dispatch(getEnabledTokens(wallet.id))
      return { walletId: wallet.id, currencyCode }
    }
    return await showFullScreenSpinner(strings.wallet_list_modal_enabling_token, enable())
  }
