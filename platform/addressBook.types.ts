export interface Contact {
  givenName: string
  middleName: string
  familyName: string
  company: string
  jobTitle: string
  recordID: string
  hasThumbnail: boolean
  thumbnailPath?: string
  emailAddresses: Array<{ label: string; email: string }>
  postalAddresses: Array<{ label: string; formattedAddress?: string }>
}

/** All contacts of the device. Rejects without the permission. */
export type ReadAddressBook = () => Promise<Contact[]>
