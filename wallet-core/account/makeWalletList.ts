import type { ZelkWalletInfo } from '../../core-shim/types/account'
import type { CoreIo } from '../io'
import type { SealedFiles } from '../storage/SealedFiles'

const list = 'wallets'
const backups = 'wallet/'

/**
 * The account's wallets with their keys, in one text that a login reads at once.
 * Each wallet's keys also lie in a text of their own, written once: should the list be damaged, no money is lost.
 */
export function makeWalletList(files: SealedFiles, withLock: CoreIo['withLock'], lock: string) {
  async function restore(): Promise<ZelkWalletInfo[]> {
    const names = (await files.list()).filter((name) => name.startsWith(backups))
    const texts = await files.readMany(names)
    const infos: ZelkWalletInfo[] = texts.filter((text) => text != null).map((text) => JSON.parse(text))
    return infos.sort((a, b) => a.sortIndex - b.sortIndex)
  }
  async function read(): Promise<ZelkWalletInfo[]> {
    const text = await files.read(list)
    return text == null ? await restore() : JSON.parse(text)
  }

  return {
    read,
    backUp: async (info: ZelkWalletInfo) => await files.write(backups + info.id, JSON.stringify(info)),
    /** `use` gets the new list before anyone else may change it. */
    change: async (job: (infos: ZelkWalletInfo[]) => ZelkWalletInfo[], use: (infos: ZelkWalletInfo[]) => void) =>
      await withLock(lock, async () => {
        const infos = job(await read())
        await files.write(list, JSON.stringify(infos))
        use(infos)
      }),
    refresh: async (use: (infos: ZelkWalletInfo[]) => void) => await withLock(lock, async () => use(await read())),
  }
}
