export type MailOptions = {
  recipients?: string[]
  subject?: string
  body?: string
  isHtml?: boolean
  /** URIs of stored files. */
  attachments?: string[]
}

export type MailResult = {status: 'sent' | 'saved' | 'cancelled' | 'undetermined'}

export type Mail = {
  isAvailable: () => Promise<boolean>
  compose: (options: MailOptions) => Promise<MailResult>
}
