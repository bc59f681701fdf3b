import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

export const validateUsername =
  (username: string): ThunkAction<void> =>
  (dispatch) => {
    // to the core, blanks alone are no name
    let error: string | null = username.length < 3 || username.trim() === '' ? strings.username_3_characters_error : null
    if (/[^ -~]/.test(username)) error = strings.username_ascii_error
    dispatch({ type: 'CREATE_UPDATE_USERNAME', data: { username, error } })
  }
