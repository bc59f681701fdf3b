import { Platform, Share as SystemShare } from 'react-native'

import type { Share } from './share.types'

export const share: Share | undefined = async (message, url) => {
  // only iOS takes an address of its own
  await SystemShare.share(Platform.OS === 'ios' ? { message, url } : { message: `${message}${url}` })
}
