import { makeOwnModals } from '../themed/useOwnModals'

/** What partners' pages tell. They close for a payment or a question: they could hide it, and explain it in their own way. */
export const pageNotes = makeOwnModals()
