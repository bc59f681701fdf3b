import type { Contact } from '../src/state/types/Contact'

/** All contacts of the device. Rejects without the permission. */
export type ReadAddressBook = () => Promise<Contact[]>
