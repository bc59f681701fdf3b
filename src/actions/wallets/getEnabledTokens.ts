import { getEnabledTokensFromFile } from './enabledTokensFile'
import { refreshWallets } from './refreshWallet'
import type { CustomTokenInfo, ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showError } from '../../components/themed/showError'
import type { ThunkAction } from '../../state/thunk'

/** Puts the tokens that were chosen for these wallets into their records. All files are read at once. */
export const getEnabledTokens =
  (...walletIds: string[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account } = getState().core
    const { settings, wallets: before } = getState().ui
    const wallets = walletIds.flatMap((id) => account.currencyWallets[id] ?? [])
    const found = await Promise.all(wallets.map((wallet) => readTokens(wallet, settings.customTokens).catch(showError)))
    if (getState().core.account !== account) return

    // What was chosen meanwhile is newer than what the file said.
    const { byId } = getState().ui.wallets
    const isCurrent = (id: string) => before.byId[id] == null || before.byId[id].enabledTokens === byId[id]?.enabledTokens
    const loaded = Object.fromEntries(wallets.flatMap(({ id }, i) => (found[i]?.length && isCurrent(id) ? [[id, found[i]]] : [])))
    if (Object.keys(loaded).length === 0) return
    dispatch({ type: 'ENABLED_TOKENS_LOADED', data: loaded })
    dispatch(refreshWallets(Object.keys(loaded)))
  }

/** Codes that nobody knows stay in the file: another version of the app may. */
async function readTokens(wallet: ZelkCurrencyWallet, customTokens: CustomTokenInfo[]): Promise<string[]> {
  const codes = await getEnabledTokensFromFile(wallet)
  const isBuiltIn = (code: string) => wallet.currencyInfo.metaTokens.some((token) => token.currencyCode === code)
  const custom = codes.filter((code) => !isBuiltIn(code)).flatMap((code) => customTokens.find((token) => token.currencyCode === code) ?? [])
  await Promise.all(custom.map((token) => wallet.addCustomToken(token)))
  return codes.filter((code) => isBuiltIn(code) || custom.some((token) => token.currencyCode === code))
}
