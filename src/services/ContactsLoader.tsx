import { useEffect } from 'react'

import { loadContacts } from '../actions/contacts/loadContacts'
import { useDispatch, useSelector } from '../state/hooks'

/** Loads the address book whenever the user opens it to the app. */
export function ContactsLoader() {
  const dispatch = useDispatch()
  const isAllowed = useSelector((state) => state.permissions.contacts === 'granted')
  useEffect(() => {
    if (isAllowed) void dispatch(loadContacts())
  }, [dispatch, isAllowed])
  return null
}
