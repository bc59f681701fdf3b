import type { ZelkContext } from '../../../core-shim/types/context'

/** The users of this device but the one logged in: the last three first, the others by name. */
export function sortOtherUsers(localUsers: ZelkContext['localUsers'], username: string): string[] {
  const others = localUsers
    .filter((user) => user.username !== username)
    .sort((a, b) => (b.lastLogin?.valueOf() ?? 0) - (a.lastLogin?.valueOf() ?? 0))
    .map((user) => user.username)
  const byName = others.slice(3).map((name) => ({ name, key: name.toUpperCase() }))
  byName.sort((a, b) => (a.key < b.key ? -1 : a.key > b.key ? 1 : 0))
  return [...others.slice(0, 3), ...byName.map(({ name }) => name)]
}
