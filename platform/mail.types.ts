export interface Mail {
  to: string[]
  subject: string
  /** HTML. */
  body: string
}

/** Opens the system's mail composer. Tells whether the user sent the mail; rejects where there is no way to send one. */
export type SendMail = (mail: Mail) => Promise<boolean>
