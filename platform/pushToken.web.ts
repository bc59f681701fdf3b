import type { GetPushToken } from './pushToken.types'

export const getPushToken: GetPushToken = async () => {
  throw new Error('The browser has no push service of ours')
}
