import type { SendMail } from './mail.types'

export const sendMail: SendMail | undefined = async ({ to, subject, body }) => {
  const { composeAsync } = await import('expo-mail-composer')
  const { status } = await composeAsync({ recipients: to, subject, body, isHtml: true })
  return status === 'sent'
}
