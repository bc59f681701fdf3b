/*
 * Checks sortOtherUsers by a table of users in and names out, with `me` logged in.
 */
import { sortOtherUsers } from './sortOtherUsers'

const user = (username: string, day?: number) => ({ username, keyLoginEnabled: true, lastLogin: day == null ? undefined : new Date(2026, 0, day) })

// In the second case days 6, 5 and 4 lead; `amy` comes before `Bob` only if case is ignored.
test.each([
  ['nobody else', [user('me', 9)], []],
  [
    'the last three by login, the others by name',
    [user('d', 1), user('Bob', 2), user('amy', 3), user('me', 9), user('x', 4), user('z', 6), user('y', 5)],
    ['z', 'y', 'x', 'amy', 'Bob', 'd'],
  ],
  ['without a login last', [user('never'), user('a', 1), user('me', 9)], ['a', 'never']],
])('other users of the device: %s', (_, users, expected) => {
  expect(sortOtherUsers(users, 'me')).toEqual(expected)
})
