import { countWrites, getEnabledTokensFromFile } from './enabledTokensFile'
import { refreshWallets } from './refreshWallet'
import type { CustomTokenInfo, ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showError } from '../../components/themed/showError'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** Puts the tokens that were chosen for these wallets into their records. All files are read at once. */
export const getEnabledTokens =
  (...walletIds: string[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const { customTokens } = getState().ui.settings
    const wallets = walletIds.flatMap((id) => account.currencyWallets[id] ?? [])
    const found = await Promise.all(wallets.map((wallet) => readTokens(wallet, customTokens).catch(showError)))
    if (!isHere()) return

    const loaded = Object.fromEntries(
      wallets.flatMap((wallet, i) => {
        const { codes = [], version } = found[i] ?? {}
        // one slow wallet holds up all: whoever chose anew meanwhile has told the record, or reads again
        return codes.length > 0 && version === countWrites(wallet) ? [[wallet.id, codes]] : []
      }),
    )
    if (Object.keys(loaded).length === 0) return
    dispatch({ type: 'ENABLED_TOKENS_LOADED', data: loaded })
    dispatch(refreshWallets(Object.keys(loaded)))
  }

/** Codes that nobody knows stay in the file: another version of the app may. */
async function readTokens(wallet: ZelkCurrencyWallet, customTokens: CustomTokenInfo[]): Promise<{ codes: string[]; version: number }> {
  const codes = await getEnabledTokensFromFile(wallet)
  const version = countWrites(wallet)
  const isBuiltIn = (code: string) => wallet.currencyInfo.metaTokens.some((token) => token.currencyCode === code)
  const custom = codes.filter((code) => !isBuiltIn(code)).flatMap((code) => customTokens.find((token) => token.currencyCode === code) ?? [])
  await Promise.all(custom.map((token) => wallet.addCustomToken(token)))
  return { codes: codes.filter((code) => isBuiltIn(code) || custom.some((token) => token.currencyCode === code)), version }
}
