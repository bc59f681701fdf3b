import type { ThunkAction } from '../../state/thunk'
import type { SettingsState } from '../../state/types/settings'

/** Changes settings in the state alone: no file. */
export const updateOneSetting =
  (changes: Partial<SettingsState>): ThunkAction<void> =>
  (dispatch, getState) => {
    dispatch({ type: 'UI/SETTINGS/UPDATE_SETTINGS', data: { settings: { ...getState().ui.settings, ...changes } } })
  }
