import {isIos} from '#/core/device/device-info'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {FeedbackLogger} from '#/core/logging/typed-loggers'
import {links} from '#/platform/links'
import {mail} from '#/platform/mail'
import type {MailOptions} from '#/platform/mail.types'

type OnError = (error: Error) => void

const NOT_AVAILABLE = 'MailComposer: not available'

export async function composeMail(options: MailOptions) {
  if (!(await mail.isAvailable())) throw new Error(NOT_AVAILABLE)
  return mail.compose(options)
}

/** Opens an e-mail draft with plain text. Errors are logged and passed to `onError`, not thrown. */
export async function createEmail(recipient: string, subject: string, body: string, onError?: OnError) {
  try {
    await openDraft(recipient, subject, body)
  } catch (error) {
    FeedbackLogger.error({
      action: 'EMAIL_DRAFT_OPEN_FAILED',
      error: errorToLogEntry(error, {message: 'Could not open an email draft'}),
    })
    onError?.(new Error(error instanceof Error ? error.message : String(error)))
  }
}

export const triggerEmail = createEmail

async function openDraft(recipient: string, subject: string, body: string) {
  if (await mail.isAvailable()) {
    const {status} = await mail.compose({recipients: [recipient], subject, body, isHtml: false})
    if (status === 'undetermined') throw new Error('MailComposer: result undetermined')
    return
  }
  // On iOS, only Apple's own mail app offers a composer. Other mail apps can still open a `mailto:` link.
  if (!isIos()) throw new Error(NOT_AVAILABLE)
  FeedbackLogger.warn({
    action: 'MAILTO_FALLBACK_USED',
    message: 'Native Mail cannot send, opening a mailto draft in the default mail app',
  })
  await links.open(mailtoAddress(recipient, subject, body))
}

export function mailtoAddress(recipient: string, subject: string, body: string) {
  const query = Object.entries({subject, body: compactBlankLines(body)})
    .filter(([, value]) => value !== '')
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&')
  return `mailto:${recipient}${query && `?${query}`}`
}

/** Removes leading blank lines and collapses repeated ones. */
const compactBlankLines = (body: string) =>
  body
    .split('\n')
    .map(line => line.trim())
    .filter((line, index, lines) => line !== '' || (index > 0 && lines[index - 1] !== ''))
    .join('\n')
    .trim()
