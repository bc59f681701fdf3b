import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { downloads } from '../../../platform/downloads'
import { ZELK_CONTENT_SERVER } from '../../helpers/constants'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'

const file = 'login_bg.gif'
const url = `${ZELK_CONTENT_SERVER}/${file}`

interface Cache {
  assets: { [url: string]: { start: string; expiration: string } | undefined }
}

const cacheFile = makeSettingsFile<Cache, ZelkFileStore>({
  fileName: 'themeCache.json',
  getStore: (store) => store,
  parse: (json) => ({ assets: { [url]: (json as Partial<Cache>).assets?.[url] } }),
})
const findEntry = async (fileStore: ZelkFileStore) => (await cacheFile.find(fileStore))?.assets[url]

/** The picture behind the login scenes that the content server gave out for these days, once this device holds it. */
export async function getBackgroundImage(fileStore: ZelkFileStore): Promise<{ uri: string } | undefined> {
  if (ZELK_CONTENT_SERVER === '') return
  const now = new Date()
  const entry = await findEntry(fileStore)
  refresh(fileStore).catch((error) => console.warn(`Error downloading ${file}`, String(error)))
  const isCurrent = entry != null && new Date(entry.start) < now && new Date(entry.expiration) > now
  if (!isCurrent) return
  const uri = await downloads.find(file)
  return uri == null ? undefined : { uri }
}

async function refresh(fileStore: ZelkFileStore): Promise<void> {
  const entry = await findEntry(fileStore)
  const save = async (next?: typeof entry) => void (await cacheFile.change(fileStore, () => ({ assets: { [url]: next } })))

  const { headers } = await fetch(url, { method: 'HEAD' })
  const readDate = (name: string) => new Date(headers.get(`x-amz-meta-${name}-date`) ?? NaN)
  const [startDate, expirationDate] = [readDate('start'), readDate('expiration')]
  if (isNaN(+startDate) || isNaN(+expirationDate)) throw new Error('Failed to find file on CDN')

  if (expirationDate < new Date()) return await save()
  const [start, expiration] = [startDate.toISOString(), expirationDate.toISOString()]
  if (entry?.start === start && entry.expiration === expiration) return
  await downloads.fetch(url, file)
  await save({ start, expiration })
}
