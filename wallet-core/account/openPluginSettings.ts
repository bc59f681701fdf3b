import type { CoreIo } from '../io'
import type { SealedFiles } from '../storage/SealedFiles'

interface Setup {
  files: SealedFiles
  place: string
  withLock: CoreIo['withLock']
  lock: string
  onChange(): void // told to other copies of the app
}

/** What an account sets for each plug-in of a kind, in one text that is read anew before every change. */
export async function openPluginSettings<T extends object>({ files, place, withLock, lock, onChange }: Setup) {
  type Settings = { [pluginId: string]: T | undefined }
  const read = async (): Promise<Settings> => JSON.parse((await files.read(place)) ?? '{}')

  return {
    first: await read(),
    async change(pluginId: string, job: (old: T | undefined) => T, use: (settings: T) => void) {
      await withLock(lock, async () => {
        const all = await read()
        const settings = job(all[pluginId])
        await files.write(place, JSON.stringify({ ...all, [pluginId]: settings }))
        use(settings)
      })
      onChange()
    },
    refresh: async (use: (all: Settings) => void) => await withLock(lock, async () => use(await read())),
  }
}
export type PluginSettings<T extends object> = Awaited<ReturnType<typeof openPluginSettings<T>>>
