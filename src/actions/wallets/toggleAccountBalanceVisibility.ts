import { showError } from '../../components/themed/showError'
import { holdAccount } from '../../state/holdAccount'
import { setAccountBalanceVisibility } from '../../state/settings/localSettings'
import type { ThunkAction } from '../../state/thunk'

export const toggleAccountBalanceVisibility = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  const isAccountBalanceVisible = !getState().ui.settings.isAccountBalanceVisible
  try {
    await setAccountBalanceVisibility(account, isAccountBalanceVisible)
  } catch (error) {
    showError(error)
    return
  }
  if (isHere()) dispatch({ type: 'UI/SETTINGS/SET_ACCOUNT_BALANCE_VISIBILITY', data: { isAccountBalanceVisible } })
}
