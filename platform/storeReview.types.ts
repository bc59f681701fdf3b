/** The store's own question, inside the app. Only iPhones have it. */
export type AskStoreForReview = () => Promise<void>
