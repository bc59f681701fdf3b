export const OTP_REMINDER_MILLISECONDS = 7 * 24 * 60 * 60 * 1000

/** In the account's `dataStore`: when the account was made, when its owner was last asked, and whether they want to be. */
export const OTP_REMINDER_STORE_NAME = 'app.zelk.login'
export const OTP_REMINDER_KEY_NAME_CREATED_AT = 'createdAt'
export const OTP_REMINDER_KEY_NAME_LAST_OTP_CHECKED = 'lastOtpCheck'
export const OTP_REMINDER_KEY_NAME_DONT_ASK = 'OtpDontAsk'
