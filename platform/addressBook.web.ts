import type { ReadAddressBook } from './addressBook.types'

export const readAddressBook: ReadAddressBook = async () => []
