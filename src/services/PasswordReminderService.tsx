import { useEffect } from 'react'

import { setPasswordReminder } from '../actions/account/setPasswordReminder'
import { useStore } from '../state/hooks'
import { initialState } from '../state/passwordReminder'

/** Keeps the counts of logins without the password from one login to the next. */
export function PasswordReminderService() {
  const { dispatch, getState, subscribe } = useStore()
  useEffect(() => {
    let last = JSON.stringify(initialState)
    // Not through a selector: a change right before the logout counts too.
    function handleChange() {
      const { passwordReminder, settings } = getState().ui
      const record = JSON.stringify(passwordReminder)
      if (record === last) return
      last = record
      if (settings.loginStatus) dispatch(setPasswordReminder(passwordReminder))
    }
    handleChange()
    return subscribe(handleChange)
  }, [dispatch, getState, subscribe])
  return null
}
