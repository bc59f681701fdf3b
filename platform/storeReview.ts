import type { AskStoreForReview } from './storeReview.types'

export const askStoreForReview: AskStoreForReview | undefined = undefined
