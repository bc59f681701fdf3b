import type { SendMail } from './mail.types'

/** A browser has no composer that tells what became of the mail. */
export const sendMail: SendMail | undefined = undefined
