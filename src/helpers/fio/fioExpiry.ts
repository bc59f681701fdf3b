import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'
import type { FioDomain } from '../../state/types/fio'
import { MILLISECONDS_PER_DAY } from '../dates'

interface ExpiredLastChecks {
  [domain: string]: Date
}

const timeToRenew = 30 * MILLISECONDS_PER_DAY

const checksFile = makeSettingsFile<ExpiredLastChecks, ZelkFileStore>({
  fileName: 'FioExpiredCheck.json',
  getStore: (store) => store,
  parse: (json) => Object.fromEntries(Object.entries(json).map(([domain, date]) => [domain, new Date(date)])),
})

/** When the user was last reminded of each domain, on this device. */
export const getFioExpiredCheckFromFileStore = async (store: ZelkFileStore): Promise<ExpiredLastChecks> => (await checksFile.find(store)) ?? {}

export const setFioExpiredCheckToFileStore = async (checks: ExpiredLastChecks, store: ZelkFileStore): Promise<void> =>
  await checksFile.set(store, checks).catch((error: unknown) => console.log(String(error)))

export const isExpired = (expiration: string): boolean => new Date(expiration).getTime() < Date.now()
export const expiredSoon = (expiration: string): boolean => new Date(expiration).getTime() - Date.now() < timeToRenew

export const getExpiredSoonFioDomains = (domains: FioDomain[]): FioDomain[] => domains.filter(({ expiration }) => expiredSoon(expiration))

/** One reminder for each domain in a calendar month. */
export function needToCheckExpired(checks: ExpiredLastChecks, domain: string): boolean {
  const last = Object.hasOwn(checks, domain) ? checks[domain] : undefined
  const now = new Date()
  return last?.getMonth() !== now.getMonth() || last.getFullYear() !== now.getFullYear()
}
