import * as z from 'zod/mini'

import { defaultCategories } from './defaultCategories'
import { makeSettingsFile } from './makeSettingsFile'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { showError } from '../../components/themed/showError'
import type { SyncedSubcategories } from '../types/settings'

export const SYNCED_SUBCATEGORIES_DEFAULTS: SyncedSubcategories = { categories: defaultCategories }

const asSubcategories = z.object({ categories: z.optional(z.array(z.string())) })

const file = makeSettingsFile<Partial<SyncedSubcategories>>({
  fileName: 'Categories.json',
  getStore: (account) => account.fileStore,
  parse: (json) => asSubcategories.parse(json),
  makeDefaults: () => ({ categories: [...defaultCategories] }),
})

/** The account's transaction categories: none when the file names none. */
export async function getSyncedSubcategories(account: ZelkAccount): Promise<string[] | undefined> {
  try {
    return (await file.get(account)).categories
  } catch (error) {
    showError(error)
    return [...defaultCategories]
  }
}

/** Never fails: what can't be written is shown. */
export const setSubcategoriesRequest = (account: ZelkAccount, value: SyncedSubcategories | string[]): Promise<void> =>
  file.set(account, Array.isArray(value) ? { categories: value } : value).catch(showError)
export const setSyncedSubcategories = setSubcategoriesRequest

/** In the order of their character codes, each one once. */
export const addSubcategory = (categories: string[], category: string): string[] => [...new Set([...categories, category])].sort()

/** Adds to what is saved by then, maybe by another device, and returns it. */
export async function addSyncedSubcategory(account: ZelkAccount, category: string): Promise<string[]> {
  let categories: string[] = []
  await file.change(account, (saved) => {
    categories = addSubcategory(saved.categories ?? [], category)
    return { categories }
  })
  return categories
}
