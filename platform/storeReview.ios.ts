import { requestReview } from 'expo-store-review'

import type { AskStoreForReview } from './storeReview.types'

export const askStoreForReview: AskStoreForReview | undefined = requestReview
