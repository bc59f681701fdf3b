/** An entry of the device's address book, or one of the partners beside them. */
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
