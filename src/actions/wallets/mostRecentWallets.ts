import { showError } from '../../components/themed/showError'
import { holdAccount } from '../../state/holdAccount'
import { changeSyncedSettings, updateSettings } from '../../state/settings/syncedSettings'
import type { ThunkAction } from '../../state/thunk'
import type { MostRecentWallet } from '../../state/types/wallets'

const limit = 100

/** Each change starts from the list that the one before has written. */
const changeList =
  (getChanged: (list: MostRecentWallet[]) => MostRecentWallet[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    try {
      const { mostRecentWallets } = await changeSyncedSettings(account, (settings) =>
        updateSettings(settings, { mostRecentWallets: getChanged(settings.mostRecentWallets) }),
      )
      if (isHere()) dispatch({ type: 'UI/SETTINGS/SET_MOST_RECENT_WALLETS', data: { mostRecentWallets } })
    } catch (error) {
      showError(error)
    }
  }

const remove = (id: string, codes: string[]) => (list: MostRecentWallet[]) => list.filter((entry) => entry.id !== id || !codes.includes(entry.currencyCode))

/** Puts the pair first. */
export const updateMostRecentWalletsSelected = (walletId: string, currencyCode: string): ThunkAction<Promise<void>> =>
  changeList((list) => [{ id: walletId, currencyCode }, ...remove(walletId, [currencyCode])(list).slice(0, limit - 1)])

export const removeMostRecentWallet = (walletId: string, currencyCode: string): ThunkAction<Promise<void>> => changeList(remove(walletId, [currencyCode]))

/** The wallet is about to show `tokens` alone: its others leave the list. */
export const checkEnabledTokensArray =
  (walletId: string, tokens: string[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const gone = getState().ui.wallets.byId[walletId]?.enabledTokens.filter((code) => !tokens.includes(code)) ?? []
    if (gone.length > 0) await dispatch(changeList(remove(walletId, gone)))
  }
