import {ErrorCodesMap, InternalErrorMessage, isDeveloperCode, isPublicCode} from '#/backend/errors/catalogue'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import type {AlertButton} from '#/platform/alert.types'
import {appState} from '#/platform/app-state'

type ShowAlert = () => void

const MAX_DEFERRED = 5

/** Shows alerts for errors. While the app is in the background, they are delayed until it is active again. */
class ErrorCodePresenter {
  readonly mapping = ErrorCodesMap
  readonly internalMessages = InternalErrorMessage
  private deferredAlerts: ShowAlert[] = []
  private appStateSubscription?: () => void

  /**
   * Shows an alert for an error code, unless the code is only meant for logs. `customMessage` replaces the translated message.
   */
  codeAlert(code: string, buttons?: AlertButton[], customMessage?: string, errorCode?: string) {
    if (!isPublicCode(code)) return
    const {title, message: translatedMessage} = this.getUserMessageData(code, errorCode)!
    const message = customMessage || translatedMessage
    this.presentWhenActive(() => {
      reportEvent(EAnalyticsEvent.ERROR_ALERT_SHOWN, {code, title, message})
      showAlert({title, message, buttons})
    })
  }

  getUserMessageData(code: string, errorCode?: string) {
    if (isPublicCode(code)) {
      const [title, message] = this.mapping[code]
      return {title: t(`errors.titles.${title}`), message: t(`errors.messages.${message}`, errorCode ? {errorCode} : undefined)}
    }
    if (isDeveloperCode(code)) return {title: code, message: this.internalMessages[code]}
  }

  getInternalMessage(code: ErrorCode) {
    return `${code}: ${this.internalMessages[code]}`
  }

  presentWhenActive(present: ShowAlert) {
    if (appState.getCurrent() === 'active') return present()
    this.deferredAlerts = [...this.deferredAlerts, present].slice(-MAX_DEFERRED)
    this.appStateSubscription ??= appState.onChange(state => state === 'active' && this.presentDeferred())
  }

  private presentDeferred() {
    const alerts = this.deferredAlerts
    this.deferredAlerts = []
    this.appStateSubscription?.()
    this.appStateSubscription = undefined
    for (const present of alerts) present()
  }
}

export const ErrorCodes = new ErrorCodePresenter()

/** The only button of an alert that offers no choice. */
export const closeButton = (onPress?: () => void): AlertButton[] => [{text: t('errors.alerts.close'), onPress}]
