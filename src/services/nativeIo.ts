import { Platform } from 'react-native'

import type { ZelkNativeIo } from '../../core-shim/types/root'

/** Resolves whatever the status, once the whole answer is there. */
async function fetchText(uri: string, options?: RequestInit) {
  const response = await fetch(uri, options)
  const { ok, status, statusText, url } = response
  return { ok, status, statusText, url, text: await response.text() }
}

/** What a phone does for the core's currency plug-ins. */
export const nativeIo: ZelkNativeIo = Platform.OS === 'web' ? {} : { 'zelk-currency-accountbased': { fetchText } }
