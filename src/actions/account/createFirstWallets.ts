import { sprintf } from 'sprintf-js'

import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkCurrencyInfo } from '../../../core-shim/types/currencyInfo'
import { showError } from '../../components/themed/showError'
import { runWithTimeout } from '../../helpers/async'
import { getCurrencyInfos } from '../../helpers/createWalletTypes'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import { trackAccountEvent } from '../analytics/trackEvents'
import { setWalletEnabledTokens } from '../tokens/enabledTokens'

const patience = 20000

interface FirstWallet {
  walletType: string
  name: string
  tokens?: string[]
}

/** One after the other. One that can't be created is reported, and the others still come. */
export const createFirstWallets =
  (account: ZelkAccount, fiatCurrencyCode: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const referred = listReferred(account, getState().account.accountReferral.currencyCodes)

    for (const { name, tokens = [], walletType } of referred.length > 0 ? referred : listDefaults(account)) {
      try {
        const creation = account.createCurrencyWallet(walletType, { name, fiatCurrencyCode })
        const { currencyInfo, id } = await runWithTimeout(creation, patience, new Error(strings.error_creating_wallets))
        if (!isHere()) return
        if (account.activeWalletIds.length <= 1) dispatch({ type: 'UI/WALLETS/SELECT_WALLET', data: { walletId: id, currencyCode: currencyInfo.currencyCode } })
        if (tokens.length > 0) void dispatch(setWalletEnabledTokens(id, tokens, []))
      } catch (error) {
        if (!isHere()) return
        showError(error)
      }
    }
    if (referred.length === 0) void dispatch(trackAccountEvent('SignupWalletsCreated'))
  }

/** What the account has already, perhaps among its archived wallets, doesn't come again. */
const listDefaults = ({ allKeys }: ZelkAccount): FirstWallet[] =>
  [
    { walletType: 'wallet:bitcoin', name: strings.string_first_bitcoin_wallet_name },
    { walletType: 'wallet:bitcoincash', name: strings.string_first_bitcoincash_wallet_name },
    { walletType: 'wallet:ethereum', name: strings.string_first_ethereum_wallet_name },
  ].filter(({ walletType }) => !allKeys.some(({ type }) => type === walletType))

/** A code names a currency ("BTC") or one of its tokens ("ETH:DAI"). */
function listReferred(account: ZelkAccount, codes: string[] = []): FirstWallet[] {
  const chosen = new Map<ZelkCurrencyInfo, string[]>()
  for (const code of codes) {
    const [coin, token] = code.split(':')
    const info = getCurrencyInfos(account).find(({ currencyCode }) => currencyCode.toUpperCase() === coin)
    if (info != null) chosen.set(info, [...(chosen.get(info) ?? []), ...(token ? [token] : [])])
  }
  return [...chosen].map(([{ displayName, walletType }, tokens]) => ({ walletType, name: sprintf(strings.my_crypto_wallet_name, displayName), tokens }))
}
