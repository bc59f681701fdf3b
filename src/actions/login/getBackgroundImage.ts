import { Platform } from 'react-native'
import * as z from 'zod/mini'

import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { downloads } from '../../../platform/downloads'
import { ZELK_CONTENT_SERVER } from '../../helpers/constants'

const file = 'login_bg.gif'
const url = `${ZELK_CONTENT_SERVER}/${file}`
const cacheFile = 'themeCache.json'

const asDate = z.pipe(
  z.iso.datetime(),
  z.transform((text) => new Date(text)),
)
const asThemeCache = z.object({ assets: z.record(z.string(), z.object({ start: asDate, expiration: asDate })) })

const readCache = async (fileStore: ZelkFileStore) => {
  try {
    return asThemeCache.parse(JSON.parse(await fileStore.getText(cacheFile)))
  } catch {
    return { assets: {} }
  }
}

/** The picture behind the login scenes that the content server gave out for these days, once this device holds it. */
export async function getBackgroundImage(fileStore: ZelkFileStore): Promise<{ uri: string } | undefined> {
  // only the browser build comes from a server of its own
  if (ZELK_CONTENT_SERVER === '' && Platform.OS !== 'web') return
  const now = new Date()
  const entry = (await readCache(fileStore)).assets[url]
  refresh(fileStore).catch((error) => console.warn(`Error downloading ${file}`, error))
  if (entry == null || entry.start >= now || entry.expiration <= now) return
  const uri = await downloads.find(file)
  return uri == null ? undefined : { uri }
}

async function refresh(fileStore: ZelkFileStore): Promise<void> {
  const cache = await readCache(fileStore)
  const save = () => fileStore.setText(cacheFile, JSON.stringify(cache))

  const { headers } = await fetch(url, { method: 'HEAD' })
  const [start, expiration] = ['start', 'expiration'].map((name) => new Date(headers.get(`x-amz-meta-${name}-date`) ?? NaN))
  if (isNaN(+start) || isNaN(+expiration)) throw new Error('Failed to find file on CDN')

  const entry = cache.assets[url]
  if (expiration < new Date()) {
    delete cache.assets[url]
    return await save()
  }
  if (+entry?.start === +start && +entry?.expiration === +expiration) return
  await downloads.fetch(url, file)
  cache.assets[url] = { start, expiration }
  await save()
}
