import { showError } from '../../components/themed/showError'
import { holdAccount } from '../../state/holdAccount'
import { addSubcategory, addSyncedSubcategory, getSyncedSubcategories } from '../../state/settings/subcategories'
import type { ThunkAction } from '../../state/thunk'

export const getSubcategories = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  const subcategories = (await getSyncedSubcategories(account)) ?? []
  if (isHere()) dispatch({ type: 'SET_TRANSACTION_SUBCATEGORIES', data: { subcategories } })
}

/** Ends once it's saved. Where that fails, the new one still serves until the logout. */
export const setNewSubcategory =
  (subcategory: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const saved = await addSyncedSubcategory(account, subcategory).catch(showError)
    if (!isHere()) return
    const subcategories = saved ?? addSubcategory(getState().ui.scenes.transactionDetails.subcategories, subcategory)
    dispatch({ type: 'SET_TRANSACTION_SUBCATEGORIES', data: { subcategories } })
  }
