import type { Share } from './share.types'

const openSheet: Share = async (message, url = '', title) => {
  try {
    await navigator.share({ text: `${message}${url}`, title })
  } catch (error) {
    if ((error as Error).name !== 'AbortError') throw error // somebody closed it
  }
}

/** Some browsers have no such sheet. */
export const share: Share | undefined = 'share' in navigator ? openSheet : undefined
