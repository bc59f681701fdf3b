/*
 * Builds the texts that carry a recovery key out of the app, and sends them by mail or through the
 * share function. Both texts hold an app link, a web link and the bare key, which can also be
 * typed in by hand. The username appears only in its masked form.
 */
import { sendMail } from '../../../../platform/mail'
import { share } from '../../../../platform/share'
import { RECOVERY_HOST } from '../../../../ui-kit/recoveryHost'
import { showButtons } from '../../components/themed/showButtons'
import { MessageText } from '../../components/themed/ThemedText'
import { strings } from '../../locales/strings'

/**
 * "alice" becomes "al***"; the number of stars does not depend on the length of the name.
 */
const mask = (username: string) => `${username.slice(0, 2)}***`
const makeLinks = (recoveryKey: string) => ({
  appLink: `zelk://recovery?token=${recoveryKey}`,
  webLink: `https://${RECOVERY_HOST}/recovery?token=${recoveryKey}`,
})

/** Opens a mail to the user themselves. Tells whether they sent it. */
export async function sendRecoveryEmail(emailAddress: string, username: string, recoveryKey: string): Promise<boolean> {
  // sendMail can be null, so callers must be ready for a rejection as well as for false.
  if (sendMail == null) throw new Error(strings.send_email_error_header)
  const { appLink, webLink } = makeLinks(recoveryKey)
  // The mail body is joined with HTML breaks, the shared message below with plain newlines.
  const body = [
    `${strings.otp_email_body}${mask(username)}`,
    `iOS <br>${appLink}`,
    `Android ${webLink}`,
    strings.otp_email_body2,
    `${strings.recovery_token}: ${recoveryKey}`,
    strings.otp_email_body3,
  ].join('<br><br>')
  return sendMail({ to: [emailAddress], subject: strings.otp_email_subject, body })
}

/** Hands the token to another app, or shows it where that can't be done. */
export async function shareRecovery(username: string, recoveryKey: string): Promise<void> {
  const { appLink, webLink } = makeLinks(recoveryKey)
  const message = [
    strings.otp_email_body,
    mask(username),
    ` iOS: ${appLink}`,
    ` Android: ${webLink}`,
    strings.otp_email_body2,
    `${strings.recovery_token}: ${recoveryKey}`,
    strings.otp_email_body3,
  ].join('\n')
  try {
    // The await keeps a rejection inside this try; a bare return would pass the catch by, and the
    // message would not be shown instead.
    if (share != null) return await share(message, undefined, strings.otp_email_subject)
  } catch (error) {
    if ((error as Error).name !== 'NotAllowedError') throw error // a browser opens no sheet long after the press
  }
  await showButtons({
    title: strings.save_recovery_token,
    children: <MessageText selectable>{message}</MessageText>,
    buttons: { ok: { label: strings.ok } },
  })
}
