import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {t} from '#/i18n/translate'

const getText = (name: string) => t(`settings.help.content.contactInformation.errorMessages.${name}`)

/** Returns the error handler for opening a new email. It shows an alert, and reports `where` and `action` to analytics. */
export const createMailErrorHandler = (where: string, action: string) => (error: Error) => {
  const issue = `Unable to trigger email system prompt. Error: ${error.message}`
  reportEvent(EAnalyticsEvent.UNEXPECTED_BEHAVIOUR, {where, action, issue})
  const isMailAppMissing = error.message.includes('not available')
  alert(getText('error'), getText(isMailAppMissing ? 'unableToSendEmailAppNotInstalled' : 'unableToSendEmail'))
}
