import { createContext } from 'react'

/** A modal is called by its title: the title's text takes this as its `nativeID`. */
export const ModalTitleId = createContext<string | undefined>(undefined)
