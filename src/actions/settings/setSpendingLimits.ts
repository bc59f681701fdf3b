import { refreshSpendingLimit } from './refreshSpendingLimit'
import { showSystemAlert } from '../../../platform/systemAlert'
import { strings } from '../../locales/strings'
import { holdScene } from '../../navigation/Actions'
import { holdAccount } from '../../state/holdAccount'
import { setSpendingLimits as writeSpendingLimits } from '../../state/settings/localSettings'
import type { ThunkAction } from '../../state/thunk'
import type { SpendingLimits } from '../../state/types/settings'

/** Only the account's password changes them. */
export const setSpendingLimits =
  (spendingLimits: SpendingLimits, password: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const scene = holdScene()
    if (!(await account.checkPassword(password))) {
      if (isHere()) void showSystemAlert(strings.password_check_incorrect_password_title)
      return
    }
    await writeSpendingLimits(account, spendingLimits)
    if (!isHere()) return
    dispatch({ type: 'SPENDING_LIMITS/NEW_SPENDING_LIMITS', data: { spendingLimits } })
    scene.pop()
    await dispatch(refreshSpendingLimit()) // the default fiat may have changed while the scene was open
  }
