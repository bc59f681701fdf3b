import { partners } from './partners'
import { readAddressBook } from '../../../platform/addressBook'
import { showError } from '../../components/themed/showError'
import type { ThunkAction } from '../../state/thunk'

/** Takes over the device's address book, with the partners among the people. */
export const loadContacts = (): ThunkAction<Promise<void>> => async (dispatch) => {
  try {
    const people = (await readAddressBook()).filter(({ givenName }) => givenName !== '')
    const { compare } = new Intl.Collator()
    const named = [...people, ...partners].map((contact) => ({ contact, name: contact.givenName.toUpperCase() }))
    const contacts = named.sort((a, b) => compare(a.name, b.name)).map(({ contact }) => contact)
    dispatch({ type: 'CONTACTS/LOAD_CONTACTS_SUCCESS', data: { contacts } })
  } catch (error) {
    showError(error)
  }
}
