import type { Share } from './share.types'

const openSheet: Share = (message, url) => navigator.share({ text: `${message}${url}` })

/** Some browsers have no such sheet. */
export const share: Share | undefined = 'share' in navigator ? openSheet : undefined
