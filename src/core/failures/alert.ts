import {sanitizeObject} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'
import {showAlert} from '#/platform/alert'

/** Shows an alert with one button. A tap outside closes it only if `cancelable` is true. */
export function alert(title: string, message?: string, cancelable = false, logMessage = '') {
  AppLogger.warn({action: 'ALERT_SHOWN', error: {message: logMessage, debug: sanitizeObject({title, message})}})
  showAlert({title, message, cancelable, buttons: [{text: 'Ok'}]})
}
