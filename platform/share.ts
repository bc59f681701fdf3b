import { Platform, Share as SystemShare } from 'react-native'

import type { Share } from './share.types'

export const share: Share | undefined = async (message, url = '', title) => {
  // only iOS takes an address of its own
  const content = Platform.OS === 'ios' && url !== '' ? { message, url } : { message: `${message}${url}` }
  await SystemShare.share({ ...content, title }, { dialogTitle: title, subject: title })
}
