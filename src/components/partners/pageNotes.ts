import { makeOwnModals } from '../themed/useOwnModals'

/** What partners' pages tell. They close for whatever comes up over the page: they could hide it, and explain it in their own way. */
export const pageNotes = makeOwnModals()
