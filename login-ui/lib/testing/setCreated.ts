import type { ZelkAccount } from '../../../core-shim/types/account'
import { OTP_REMINDER_KEY_NAME_CREATED_AT, OTP_REMINDER_STORE_NAME } from '../helpers/otpReminder'

/** As the sign-up leaves it. Without this, the first login asks about two-factor protection. */
export const setCreated = ({ dataStore }: ZelkAccount, time = Date.now()) =>
  dataStore.setItem(OTP_REMINDER_STORE_NAME, OTP_REMINDER_KEY_NAME_CREATED_AT, String(time))
