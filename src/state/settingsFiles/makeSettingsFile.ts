import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { inTurn } from '../../helpers/inTurn'
import { isFileMissing } from '../../helpers/isFileMissing'

interface Options<Data extends object> {
  fileName: string
  getStore: (account: ZelkAccount) => ZelkFileStore
  parse: (json: object) => Data // throws when the record can't be used
  makeDefaults?: () => Data
  onFailure?: (error: unknown) => void
}

interface Unusable {
  error: unknown
  text?: string // none when the file is missing or can't be read
  mayStay?: boolean // a mere read leaves it as it is
}
type Found<Data> = { data: Data } | Unusable

/**
 * One of the account's JSON files. Everything that is done to it runs one after the other.
 * Only a missing file is as good as its defaults: any other text is kept under a second name before it's overwritten.
 */
export function makeSettingsFile<Data extends object>({ fileName, getStore, parse, makeDefaults = () => parse({}), onFailure }: Options<Data>) {
  // By the account's id: a write may still be on its way when the same user logs in again.
  const files = new Map<string, { readFailure?: unknown }>()
  const getFile = ({ id }: ZelkAccount) => {
    const file = files.get(id) ?? {}
    files.set(id, file)
    return file
  }
  const enqueue = <Result>(account: ZelkAccount, run: (store: ZelkFileStore) => Promise<Result>): Promise<Result> =>
    inTurn(getFile(account), () => run(getStore(account)))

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
      if (typeof json !== 'object' || json === null || Array.isArray(json)) throw new TypeError(`${fileName} holds no record`)
      return { data: parse(json) }
    } catch (error) {
      return { error, text, mayStay: true } // a newer version may understand what we don't
    }
  }

  async function readFor(account: ZelkAccount, store: ZelkFileStore): Promise<Found<Data>> {
    const file = getFile(account)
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

  const change = (account: ZelkAccount, getChanged: (data: Data) => Data): Promise<void> =>
    enqueue(account, async (store) => {
      const found = await read(store)
      await replace(store, found, getChanged('data' in found ? found.data : makeDefaults()))
    })

  return {
    get: (account: ZelkAccount): Promise<Data> =>
      enqueue(account, async (store) => {
        const found = await readFor(account, store)
        if ('data' in found) return found.data
        if (!found.mayStay) await replace(store, found, makeDefaults())
        return makeDefaults()
      }),

    /** Writes nothing; finds nothing where no usable record is. */
    find: (account: ZelkAccount): Promise<Data | undefined> =>
      enqueue(account, async (store) => {
        const found = await readFor(account, store)
        return 'data' in found ? found.data : undefined
      }),

    /** Reads, changes and writes, with nobody in between. */
    change,

    /** Writes a whole record. Fails after a failed read, since the record then holds defaults. */
    set: async (account: ZelkAccount, data: Data): Promise<void> =>
      await change(account, () => {
        const { readFailure } = getFile(account)
        if (readFailure != null) throw readFailure
        return data
      }),
  }
}
