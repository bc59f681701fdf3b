/*
 * Offers the default categories as a settings record; its array is defaultCategories itself, so
 * copy it before changing it.
 */
import { defaultCategories } from './defaultCategories'
import { makeSettingsFile } from './makeSettingsFile'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { showError } from '../../components/themed/showError'
import type { SyncedSubcategories } from '../types/settings'


export const SYNCED_SUBCATEGORIES_DEFAULTS: SyncedSubcategories = { categories: defaultCategories }
