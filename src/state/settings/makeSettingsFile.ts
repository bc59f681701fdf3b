import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { withDeviceLock } from '../../../platform/deviceLock'
import { isFileMissing } from '../../helpers/isFileMissing'

type Late<Data> = Data | Promise<Data>

interface Options<Data extends object, Owner> {
  fileName: string
  getStore: (owner: Owner) => ZelkFileStore
  /** Gets a record, or a list where the defaults are one. Throws when it can't be used. */
  parse: (json: object) => Late<Data>
  makeDefaults?: () => Late<Data>
  onFailure?: (error: unknown) => void
  /** The defaults have been written, since there was no file or a damaged one. */
  onStart?: (owner: Owner) => void
}

interface Unusable {
  error: unknown
  text?: string // none when the file is missing or can't be read
  mayStay?: boolean // a mere read leaves it as it is
}
type Found<Data> = { data: Data } | Unusable

/**
 * A JSON file of each account, of each wallet or of the device, whose owner is its file store. Everything that is done to it runs one after the other.
 * Only a missing file is as good as its defaults: any other text is kept under a second name before it's overwritten.
 */
export function makeSettingsFile<Data extends object, Owner extends object = ZelkAccount>(options: Options<Data, Owner>) {
  const { fileName, getStore, parse, makeDefaults = () => parse({}), onFailure, onStart } = options
  // By the owner's id: a write may still be on its way when the same user logs in again.
  const files = new Map<unknown, { readFailure?: unknown }>()
  const idOf = (owner: Owner) => ('id' in owner ? owner.id : undefined)
  const getFile = (owner: Owner) => {
    const file = files.get(idOf(owner)) ?? {}
    files.set(idOf(owner), file)
    return file
  }
  /** Other browser tabs wait too. An account's two files of one name share their turns, so a job may not wait for another file. */
  const enqueue = <Result>(owner: Owner, run: (store: ZelkFileStore) => Promise<Result>): Promise<Result> =>
    withDeviceLock(`settings ${String(idOf(owner))} ${fileName}`, () => run(getStore(owner)))

  async function read(store: ZelkFileStore): Promise<Found<Data>> {
    let text: string | undefined
    let json: unknown
    try {
      text = await store.getText(fileName)
      json = JSON.parse(text)
    } catch (error) {
      if (text == null && !isFileMissing(error)) throw error
      return { error, text }
    }
    try {
      const isList = Array.isArray(await makeDefaults())
      if (typeof json !== 'object' || json === null || Array.isArray(json) !== isList) throw new TypeError(`${fileName} holds no ${isList ? 'list' : 'record'}`)
      return { data: await parse(json) }
    } catch (error) {
      return { error, text, mayStay: true } // a newer version may understand what we don't
    }
  }

  async function readFor(owner: Owner, store: ZelkFileStore): Promise<Found<Data>> {
    const file = getFile(owner)
    try {
      const found = await read(store)
      file.readFailure = undefined
      if ('error' in found) onFailure?.(found.error)
      return found
    } catch (error) {
      file.readFailure = error
      onFailure?.(error)
      return { error, mayStay: true }
    }
  }

  async function replace(store: ZelkFileStore, found: Found<Data>, data: Data) {
    if ('text' in found && found.text != null) await store.setText(`${fileName}.${Date.now()}.kept`, found.text)
    await store.setText(fileName, JSON.stringify(data))
  }

  const change = (owner: Owner, getChanged: (data: Data) => Late<Data>): Promise<Data> =>
    enqueue(owner, async (store) => {
      const found = await read(store)
      const data = await getChanged('data' in found ? found.data : await makeDefaults())
      await replace(store, found, data)
      return data
    })

  return {
    get: (owner: Owner): Promise<Data> =>
      enqueue(owner, async (store) => {
        const found = await readFor(owner, store)
        if ('data' in found) return found.data
        if (!found.mayStay) {
          await replace(store, found, await makeDefaults())
          onStart?.(owner)
        }
        return await makeDefaults()
      }),

    /** Writes nothing; finds nothing where no usable record is. */
    find: (owner: Owner): Promise<Data | undefined> =>
      enqueue(owner, async (store) => {
        const found = await readFor(owner, store)
        return 'data' in found ? found.data : undefined
      }),

    /** Reads, changes and writes, with nobody in between. Finds what it wrote. */
    change,

    /** Writes a whole record. Fails after a failed read, since the record then holds defaults. */
    set: async (owner: Owner, data: Data): Promise<void> => {
      await change(owner, () => {
        const { readFailure } = getFile(owner)
        if (readFailure != null) throw readFailure
        return data
      })
    },
  }
}
