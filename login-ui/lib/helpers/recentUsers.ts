import { logAnd } from './logAnd'
import { isTextList, makeDeviceFile } from './makeDeviceFile'

/** Names, the last to log in first. */
const recentUsersFile = makeDeviceFile('recentUsers.json', (raw): string[] => (isTextList(raw) ? raw : []))

/** Nobody, when the list can't be read. */
export const loadRecentUsers = (): Promise<string[]> => recentUsersFile.load().catch(logAnd<string[]>([]))

export const setMostRecentUsers = (username: string) => recentUsersFile.change((users) => [username, ...users.filter((user) => user !== username)])

export const forgetRecentUser = (username: string) => recentUsersFile.change((users) => users.filter((user) => user !== username))
