import { textStore } from '../../../platform/textStore'

/** A small JSON file on this device. `clean` gets nothing when the file is missing or damaged. */
export function makeDeviceFile<Data>(name: string, clean: (raw: unknown) => Data) {
  let lastChange: Promise<unknown> = Promise.resolve()

  async function load(): Promise<Data> {
    const text = await textStore.read(name)
    try {
      return clean(JSON.parse(text ?? ''))
    } catch {
      return clean(undefined)
    }
  }

  /** Changes take effect one after the other. */
  function change(update: (data: Data) => Data): Promise<void> {
    const changed = lastChange.then(async () => textStore.write(name, JSON.stringify(update(await load()))))
    lastChange = changed.catch(() => undefined)
    return changed
  }
  return { load, change }
}

export const isTextList = (raw: unknown): raw is string[] => Array.isArray(raw) && raw.every((item) => typeof item === 'string')
