import type { InAppBrowser } from './inAppBrowser.types'

export const inAppBrowser: InAppBrowser | undefined = undefined
