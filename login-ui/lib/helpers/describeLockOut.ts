import { strings } from '../locales/strings'

/** On one line. */
export const describeLockOut = (seconds: number): string => strings.account_locked_for.replace(/\s*\n/, ' ').replace('%1$s', String(seconds))
