/*
 * Reads the device's contacts, mixes a fixed list of partners into them and stores the sorted
 * whole in one action. If the reading fails, the error is shown and nothing is dispatched, not
 * even the partners.
 */
import { readAddressBook } from '../../../platform/addressBook'
import type { Contact } from '../../../platform/addressBook.types'
import { showError } from '../../components/themed/showError'
import { ZELK_CONTENT_SERVER } from '../../helpers/constants'
import type { ThunkAction } from '../../state/thunk'

/** Takes over the device's address book, with the partners among the people. */
export const loadContacts = (): ThunkAction<Promise<void>> => async (dispatch) => {
  try {
    // An entry without a given name, such as one with only a company, is dropped.
    const people = (await readAddressBook()).filter(({ givenName }) => givenName !== '')
    const { compare } = new Intl.Collator()
    // The upper-case name is a sort key made once per contact, so that "anna" and "Anna" compare
    // as equal; the contact itself keeps its spelling.
    const named = [...people, ...partners].map((contact) => ({ contact, name: contact.givenName.toUpperCase() }))
    const contacts = named.sort((a, b) => compare(a.name, b.name)).map(({ contact }) => contact)
    dispatch({ type: 'CONTACTS/LOAD_CONTACTS_SUCCESS', data: { contacts } })
  } catch (error) {
    showError(error)
  }
}

/**
 * Key and value become the given name and the picture's file name, so a new partner needs one line
 * here.
 */
const pictures = {
  ShapeShift: 'shapeshift.png',
  Changelly: 'changelly.png',
  'EOS Network': 'eos-logo-solo-64.png',
  'Change NOW': 'changenow.png',
  Simplex: 'simplex.png',
  Wyre: 'wyre.png',
  Bitrefill: 'bitrefill.png',
  Godex: 'godex.png',
  'Fox Exchange': 'foxEchange.png',
  'Bits of Gold': 'bits-of-gold-logo.png',
  Totle: 'totle-logo.png',
  Switchain: 'switchain.png',
  Exolix: 'exolix-logo.png',
  'SideShift.ai': 'sideshift-logo.png',
}

/** Exchanges and shops that payments name like people. */
const partners = Object.entries(pictures).map(([givenName, picture]): Contact => ({
  givenName,
  middleName: '',
  familyName: '',
  company: '',
  jobTitle: '',
  recordID: '',
  hasThumbnail: true,
  thumbnailPath: `${ZELK_CONTENT_SERVER}/${picture}`,
  emailAddresses: [],
  postalAddresses: [],
}))
