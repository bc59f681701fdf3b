import type { ReadAddressBook } from './addressBook.types'

export const readAddressBook: ReadAddressBook = async () => {
  const { Contact, ContactField } = await import('expo-contacts')
  const { ADDRESSES, COMPANY, EMAILS, FAMILY_NAME, GIVEN_NAME, JOB_TITLE, MIDDLE_NAME, THUMBNAIL } = ContactField
  const found = await Contact.getAllDetails([GIVEN_NAME, MIDDLE_NAME, FAMILY_NAME, COMPANY, JOB_TITLE, THUMBNAIL, EMAILS, ADDRESSES])
  return found.map((contact) => ({
    givenName: contact.givenName ?? '',
    middleName: contact.middleName ?? '',
    familyName: contact.familyName ?? '',
    company: contact.company ?? '',
    jobTitle: contact.jobTitle ?? '',
    recordID: contact.id,
    hasThumbnail: contact.thumbnail != null,
    thumbnailPath: contact.thumbnail ?? undefined,
    emailAddresses: contact.emails.map(({ address = '', label = '' }) => ({ label, email: address })),
    postalAddresses: contact.addresses.map(({ label = '', street, postcode, city, state, country }) => ({
      label,
      formattedAddress: [street, postcode, city, state, country].filter(Boolean).join(', '),
    })),
  }))
}
