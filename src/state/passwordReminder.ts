/*
 * Decides when a user who logs in without the password should be asked for it, by the days and
 * logins since its last use. An action of the app is first translated into a reminder action,
 * stamped with the current time where a date is needed, and a second reducer applies that to the
 * state. A counted password use sets new limits and clears the login count, while other logins
 * raise the count and compare it with the limits. What the account has stored is merged in before
 * a login is counted.
 */
import type { Action } from './Action'
import { daysBetween, MILLISECONDS_PER_DAY } from '../helpers/dates'
import type { PasswordReminderState, StoredPasswordReminder } from './types/settings'
import { update } from './update'

export const INITIAL_NON_PASSWORD_DAYS_LIMIT = 2
export const INITIAL_NON_PASSWORD_LOGINS_LIMIT = 2
export const MAX_NON_PASSWORD_DAYS_LIMIT = 64
export const MAX_NON_PASSWORD_LOGINS_LIMIT = 128
export const NON_PASSWORD_DAYS_GROWTH_RATE = 4
export const NON_PASSWORD_LOGINS_GROWTH_RATE = 4
export const NON_PASSWORD_DAYS_POSTPONEMENT = 2
export const NON_PASSWORD_LOGINS_POSTPONEMENT = 2
export const INITIAL_PASSWORD_USES = 0

/**
 * -Infinity stands for "never", longer ago than any limit allows. JSON can't hold it and writes
 * null, which restore turns into 0.
 */
export const initialState: PasswordReminderState = {
  lastLoginDate: -Infinity,
  lastPasswordUseDate: -Infinity,
  needsPasswordCheck: false,
  nonPasswordDaysLimit: INITIAL_NON_PASSWORD_DAYS_LIMIT,
  nonPasswordLoginsCount: 0,
  nonPasswordLoginsLimit: INITIAL_NON_PASSWORD_LOGINS_LIMIT,
  passwordUseCount: INITIAL_PASSWORD_USES,
}

type ReminderAction =
  | { type: 'NEW_ACCOUNT_LOGIN'; data: { lastLoginDate: number; lastPasswordUseDate: number } }
  | { type: 'PASSWORD_LOGIN' | 'NON_PASSWORD_LOGIN'; data: StoredPasswordReminder & { lastLoginDate: number } }
  | { type: 'PASSWORD_USED'; data: { lastPasswordUseDate: number } }
  | { type: 'PASSWORD_REMINDER_POSTPONED' | 'REQUEST_CHANGE_PASSWORD' | 'default' }

/** Counts the logins and days without the password, and says when it's time to ask for it. */
export const passwordReminder = (state: PasswordReminderState = initialState, action: Action): PasswordReminderState =>
  untranslatedReducer(state, translate(action))

/**
 * The clock is read here, so that untranslatedReducer takes its dates from the action and the
 * state.
 */
function translate(action: Action): ReminderAction {
  const now = Date.now()
  switch (action.type) {
    case 'ACCOUNT_INIT_COMPLETE': {
      const { account, passwordReminder: stored } = action.data
      // Must be checked before passwordLogin: the first login of a new account sets the dates but
      // isn't counted as a password use, and the stored record is not read.
      if (account.newAccount) return { type: 'NEW_ACCOUNT_LOGIN', data: { lastLoginDate: now, lastPasswordUseDate: now } }
      // The new dates follow the spread, so they win over the stored ones.
      if (account.passwordLogin) return { type: 'PASSWORD_LOGIN', data: { ...stored, lastLoginDate: now, lastPasswordUseDate: now } }
      // Only the login date is new here: the stored lastPasswordUseDate has to survive, as the
      // days are counted from it.
      return { type: 'NON_PASSWORD_LOGIN', data: { ...stored, lastLoginDate: now } }
    }
    case 'UI/SETTINGS/SET_SETTINGS_LOCK':
      // false means that the settings are unlocked, which counts as a use of the password. Locking
      // them changes nothing.
      return action.data === false ? { type: 'PASSWORD_USED', data: { lastPasswordUseDate: now } } : { type: 'default' }
    case 'PASSWORD_USED':
    case 'PASSWORD_REMINDER_MODAL/CHECK_PASSWORD_SUCCESS':
      return { type: 'PASSWORD_USED', data: { lastPasswordUseDate: now } }
    case 'PASSWORD_REMINDER/PASSWORD_REMINDER_POSTPONED':
      return { type: 'PASSWORD_REMINDER_POSTPONED' }
    case 'PASSWORD_REMINDER_MODAL/REQUEST_CHANGE_PASSWORD':
      return { type: 'REQUEST_CHANGE_PASSWORD' }
    default:
      return { type: 'default' }
  }
}

export function untranslatedReducer(state: PasswordReminderState = initialState, action: ReminderAction): PasswordReminderState {
  switch (action.type) {
    case 'NEW_ACCOUNT_LOGIN':
      return update(state, action.data)
    case 'PASSWORD_LOGIN':
      // Restoring comes first, so that the use count goes on from the stored number and not from
      // the one in memory.
      return countPasswordUse(restore(state, action.data))
    case 'PASSWORD_USED':
      return countPasswordUse(update(state, action.data))
    case 'NON_PASSWORD_LOGIN': {
      const stored = restore(state, action.data)
      const { lastLoginDate, lastPasswordUseDate, nonPasswordDaysLimit, nonPasswordLoginsLimit } = stored
      // This login is counted before the comparison: with 3 stored logins and a limit of 4 it is
      // the fourth, and the check is due. Reaching either limit is enough.
      const nonPasswordLoginsCount = stored.nonPasswordLoginsCount + 1
      const needsPasswordCheck = nonPasswordLoginsCount >= nonPasswordLoginsLimit || daysBetween(lastPasswordUseDate, lastLoginDate) >= nonPasswordDaysLimit
      return { ...stored, nonPasswordLoginsCount, needsPasswordCheck }
    }
    case 'PASSWORD_REMINDER_POSTPONED':
      // The new limits start from what is already used up, not from the old limits: 1.5 days and 5
      // logins give 3.5 days and 7 logins. The maximums don't apply here; the next counted
      // password use computes both limits afresh.
      return update(state, {
        nonPasswordDaysLimit: (state.lastLoginDate - state.lastPasswordUseDate) / MILLISECONDS_PER_DAY + NON_PASSWORD_DAYS_POSTPONEMENT,
        nonPasswordLoginsLimit: state.nonPasswordLoginsCount + NON_PASSWORD_LOGINS_POSTPONEMENT,
        needsPasswordCheck: false,
      })
    case 'REQUEST_CHANGE_PASSWORD':
      // Forgets the dates and the use count too, so the limits grow from the beginning again.
      return initialState
    default:
      return state
  }
}

/**
 * Raises 4 to the power of the new use count for both limits: 4, 16 and 64, then 256 cut to 64
 * days and 128 logins. Callers set the dates beforehand, since only the counters, limits and flag
 * change here.
 */
function countPasswordUse(state: PasswordReminderState): PasswordReminderState {
  const passwordUseCount = state.passwordUseCount + 1
  return {
    ...state,
    passwordUseCount,
    nonPasswordDaysLimit: Math.min(NON_PASSWORD_DAYS_GROWTH_RATE ** passwordUseCount, MAX_NON_PASSWORD_DAYS_LIMIT),
    nonPasswordLoginsLimit: Math.min(NON_PASSWORD_LOGINS_GROWTH_RATE ** passwordUseCount, MAX_NON_PASSWORD_LOGINS_LIMIT),
    nonPasswordLoginsCount: 0,
    needsPasswordCheck: false,
  }
}

/** A stored null was an infinite date: 1970 is as long ago, and can be counted from. */
function restore(state: PasswordReminderState, stored: StoredPasswordReminder): PasswordReminderState {
  // An undefined field must not overwrite the state's value, so it is dropped; null is kept and
  // becomes 0 below.
  const fields = Object.entries(stored).filter(([, value]) => value !== undefined)
  return { ...state, ...Object.fromEntries(fields.map(([key, value]) => [key, value ?? 0])) }
}
