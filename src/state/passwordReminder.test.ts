/*
 * Runs lists of actions through the reminder's reducer with the clock frozen, and checks when it
 * asks for the password. The cases follow the limits as they grow with password use, are reached
 * by logins without it, and are pushed back by a postponement. Some records pass through JSON
 * first, because that turns their infinite dates into null.
 */
import type { Action } from './Action'
import { initialState, passwordReminder } from './passwordReminder'
import type { AccountInitData } from './types/AccountInitData'
import type { PasswordReminderState, StoredPasswordReminder } from './types/settings'

const day = 86_400_000
/**
 * A whole number of days after 1970, so that a date restored as 0 lies 20,000 days back, far
 * beyond the limit of 64.
 */
const now = 20_000 * day

const logIn = (account: { newAccount?: boolean; passwordLogin?: boolean }, stored: StoredPasswordReminder): Action => ({
  type: 'ACCOUNT_INIT_COMPLETE',
  data: { account, passwordReminder: stored } as Partial<AccountInitData> as AccountInitData,
})
const run = (actions: Action[], state: PasswordReminderState = initialState) => actions.reduce(passwordReminder, state)

beforeEach(() => {
  jest.useFakeTimers({ now })
})

// The count after this login is the exponent: 0 earlier uses give 4 ** 1 = 4, while 3 give 4 ** 4
// = 256, which is cut to 64 days and 128 logins.
test.each([
  [0, 4, 4],
  [1, 16, 16],
  [2, 64, 64],
  [3, 64, 128],
  [4, 64, 128],
])('after %i earlier uses a password login allows %i days and %i logins', (passwordUseCount, nonPasswordDaysLimit, nonPasswordLoginsLimit) => {
  expect(run([logIn({ passwordLogin: true }, { passwordUseCount, nonPasswordLoginsCount: 3, needsPasswordCheck: true })])).toEqual({
    lastLoginDate: now,
    lastPasswordUseDate: now,
    needsPasswordCheck: false,
    nonPasswordDaysLimit,
    nonPasswordLoginsCount: 0,
    nonPasswordLoginsLimit,
    passwordUseCount: passwordUseCount + 1,
  })
})

const stored = { lastPasswordUseDate: now - day, nonPasswordDaysLimit: 4, nonPasswordLoginsCount: 0, nonPasswordLoginsLimit: 4 }
// Both limits are inclusive, and the login counts itself: 3 stored logins become 4, which reaches
// the limit of 4.
test.each([
  ['soon after the password', stored, false],
  ['at the last allowed login', { ...stored, nonPasswordLoginsCount: 3 }, true],
  ['at the last allowed day', { ...stored, lastPasswordUseDate: now - 4 * day }, true],
  ['after an unknown date', { ...stored, lastPasswordUseDate: 0 }, true],
  ['after a reset that was stored', JSON.parse(JSON.stringify(initialState)), true],
])('a PIN login %s', (_, record, needsPasswordCheck) => {
  expect(run([logIn({}, record)])).toMatchObject({ needsPasswordCheck, lastLoginDate: now, nonPasswordLoginsCount: record.nonPasswordLoginsCount + 1 })
})

test('a new account keeps the first limits', () => {
  // newAccount wins over passwordLogin: the use count stays 0, and the stored limits of 4 don't
  // replace the first ones of 2.
  expect(run([logIn({ newAccount: true, passwordLogin: true }, stored)])).toEqual({ ...initialState, lastLoginDate: now, lastPasswordUseDate: now })
})

test('a postponed reminder comes back two logins or two days later', () => {
  const postponed = run([{ type: 'PASSWORD_REMINDER/PASSWORD_REMINDER_POSTPONED' }], {
    ...initialState,
    lastLoginDate: now,
    lastPasswordUseDate: now - 1.5 * day,
    needsPasswordCheck: true,
    nonPasswordLoginsCount: 5,
  })
  // 1.5 days since the password plus 2 make 3.5, and 5 logins plus 2 make 7.
  expect(postponed).toMatchObject({ needsPasswordCheck: false, nonPasswordDaysLimit: 3.5, nonPasswordLoginsLimit: 7 })

  // The null date is restored as 0, so the login is 20,000 days after it and the postponed limit
  // becomes 20,002 days. That number is finite and survives the JSON below.
  const neverUsed = run([logIn({}, JSON.parse(JSON.stringify(initialState))), { type: 'PASSWORD_REMINDER/PASSWORD_REMINDER_POSTPONED' }])
  const reloaded: StoredPasswordReminder = JSON.parse(JSON.stringify(neverUsed))
  expect(run([logIn({}, reloaded)]).needsPasswordCheck).toBe(false)
  jest.setSystemTime(now + 2 * day)
  expect(run([logIn({}, reloaded)]).needsPasswordCheck).toBe(true)
})

test('unlocking the settings uses the password, locking them does not', () => {
  expect(run([{ type: 'UI/SETTINGS/SET_SETTINGS_LOCK', data: true }])).toBe(initialState)
  expect(run([{ type: 'UI/SETTINGS/SET_SETTINGS_LOCK', data: false }])).toMatchObject({ passwordUseCount: 1, lastPasswordUseDate: now })
  // The first action raises the use count to 1, so getting the very same initialState back shows
  // that the second one resets everything.
  expect(run([{ type: 'PASSWORD_USED' }, { type: 'PASSWORD_REMINDER_MODAL/REQUEST_CHANGE_PASSWORD' }])).toBe(initialState)
})
