/*
 * Reads three items from the account's data store to decide whether an offer is due, asks, and
 * stores what holds the next offer back. An account that has an otpKey is left alone.
 */
import type { ZelkAccount } from '../../../../core-shim/types/account'
import { showButtons } from '../../components/themed/showButtons'
import { showError } from '../../components/themed/showError'
import {
  OTP_REMINDER_KEY_NAME_CREATED_AT,
  OTP_REMINDER_KEY_NAME_DONT_ASK,
  OTP_REMINDER_KEY_NAME_LAST_OTP_CHECKED,
  OTP_REMINDER_MILLISECONDS,
  OTP_REMINDER_STORE_NAME,
} from '../../helpers/otpReminder'
import { strings } from '../../locales/strings'

/**
 * Times are milliseconds kept as text. Text that is no number gives NaN, which fails the
 * comparison and so is not due.
 */
const isDue = (time: string) => Number(time) > 0 && Date.now() > Number(time) + OTP_REMINDER_MILLISECONDS

/** Offers two-factor protection to who has none: a week after the account was made, and then once a week until they want no more of it. */
export async function checkOtpReminder(account: ZelkAccount): Promise<void> {
  if (account.otpKey != null) return
  const { dataStore } = account
  const read = (item: string) =>
    dataStore.getItem(OTP_REMINDER_STORE_NAME, item).catch((error: Error) => {
      // An item that was never written reads as undefined; another failure rejects the whole
      // check.
      if (error.name !== 'FileMissingError') throw error
    })
  const save = (item: string, text: string) => dataStore.setItem(OTP_REMINDER_STORE_NAME, item, text)
  const [createdAt, lastCheck, dontAsk] = await Promise.all(
    [OTP_REMINDER_KEY_NAME_CREATED_AT, OTP_REMINDER_KEY_NAME_LAST_OTP_CHECKED, OTP_REMINDER_KEY_NAME_DONT_ASK].map(read),
  )
  // Without a creation time the first offer comes at once. With one it waits: 6 days after the
  // sign-up is too early, 8 is not.
  const isFirst = lastCheck == null && (createdAt == null || isDue(createdAt))
  if (dontAsk || (!isFirst && !isDue(lastCheck ?? ''))) return

  const answer = await showButtons<string>({
    title: strings.otp_reset_modal_header,
    message: strings.otp_reset_modal_message,
    buttons: {
      enable: { label: strings.enable },
      skip: { label: strings.skip_button, type: 'secondary' },
      ...(isFirst ? undefined : { dontAsk: { label: strings.otp_reset_modal_dont_ask, type: 'secondary' } }),
    },
  })
  if (answer === 'enable') await enableOtp(account)
  // The first offer stores its time whatever the answer. A later "enable" stores none, so if
  // enabling failed, the next check asks again.
  if (answer === 'dontAsk') await save(OTP_REMINDER_KEY_NAME_DONT_ASK, 'true')
  else if (isFirst || answer !== 'enable') await save(OTP_REMINDER_KEY_NAME_LAST_OTP_CHECKED, String(Date.now()))
}

async function enableOtp(account: ZelkAccount): Promise<void> {
  try {
    await account.enableOtp()
  } catch (error) {
    return showError(error)
  }
  // Comes after enableOtp because the message shows the key which that call sets.
  await showButtons({
    title: strings.otp_authentication_header,
    message: strings.otp_authentication_message.replace('%s', account.otpKey ?? ''),
    buttons: { ok: { label: strings.ok } },
  })
}
