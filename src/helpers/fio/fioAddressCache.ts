import type { ZelkAccount } from '../../../core-shim/types/account'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'

interface FioAddressCache {
  addresses: { [fioAddress: string]: true }
}

const cacheFile = makeSettingsFile<FioAddressCache>({
  fileName: 'FioAddressCache.json',
  getStore: (account) => account.fileStore,
  parse: ({ addresses }: Partial<FioAddressCache>) => ({ addresses: typeof addresses === 'object' && addresses !== null ? addresses : {} }),
})

/** The names that the user has met in payments and requests. */
export const getFioAddressCache = async (account: ZelkAccount): Promise<FioAddressCache> => (await cacheFile.find(account)) ?? { addresses: {} }

export async function addToFioAddressCache(account: ZelkAccount, names: string[]): Promise<FioAddressCache> {
  const known = await getFioAddressCache(account)
  if (names.every((name) => known.addresses[name])) return known
  const added = Object.fromEntries(names.map((name) => [name, true as const]))
  let result = known
  await cacheFile.change(account, ({ addresses }) => (result = { addresses: { ...addresses, ...added } }))
  return result
}
