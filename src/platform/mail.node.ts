import type {Mail, MailOptions, MailResult} from './mail.types'

export const mailbox = {isAvailable: true, composed: [] as MailOptions[], result: {status: 'sent'} as MailResult}

export const mail: Mail = {
  isAvailable: async () => mailbox.isAvailable,
  compose: async options => {
    mailbox.composed.push(options)
    return mailbox.result
  },
}
