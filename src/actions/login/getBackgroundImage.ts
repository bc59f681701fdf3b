import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { downloads } from '../../../platform/downloads'
import { ZELK_CONTENT_SERVER } from '../../helpers/constants'

const file = 'login_bg.gif'
const url = `${ZELK_CONTENT_SERVER}/${file}`
const cacheFile = 'themeCache.json'

interface Cache {
  assets: { [url: string]: { start: string; expiration: string } | undefined }
}

async function readCache(fileStore: ZelkFileStore): Promise<Cache> {
  try {
    const { assets }: Cache = JSON.parse(await fileStore.getText(cacheFile))
    return { assets: { [url]: assets[url] } }
  } catch {
    return { assets: {} }
  }
}

/** The picture behind the login scenes that the content server gave out for these days, once this device holds it. */
export async function getBackgroundImage(fileStore: ZelkFileStore): Promise<{ uri: string } | undefined> {
  if (ZELK_CONTENT_SERVER === '') return
  const now = new Date()
  const entry = (await readCache(fileStore)).assets[url]
  refresh(fileStore).catch((error) => console.warn(`Error downloading ${file}`, String(error)))
  const isCurrent = entry != null && new Date(entry.start) < now && new Date(entry.expiration) > now
  if (!isCurrent) return
  const uri = await downloads.find(file)
  return uri == null ? undefined : { uri }
}

async function refresh(fileStore: ZelkFileStore): Promise<void> {
  const cache = await readCache(fileStore)
  const save = () => fileStore.setText(cacheFile, JSON.stringify(cache))

  const { headers } = await fetch(url, { method: 'HEAD' })
  const readDate = (name: string) => new Date(headers.get(`x-amz-meta-${name}-date`) ?? NaN)
  const [startDate, expirationDate] = [readDate('start'), readDate('expiration')]
  if (isNaN(+startDate) || isNaN(+expirationDate)) throw new Error('Failed to find file on CDN')

  const entry = cache.assets[url]
  if (expirationDate < new Date()) {
    delete cache.assets[url]
    return await save()
  }
  const [start, expiration] = [startDate.toISOString(), expirationDate.toISOString()]
  if (entry?.start === start && entry.expiration === expiration) return
  await downloads.fetch(url, file)
  cache.assets[url] = { start, expiration }
  await save()
}
