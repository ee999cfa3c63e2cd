import {sanitizeObject} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'
import {showAlert} from '#/platform/alert'

/** Shows a notice with one button; a tap outside closes it only when `cancelable`. */
export function alert(title: string, message?: string, cancelable = false, logMessage = '') {
  AppLogger.warn({action: 'ALERT_SHOWN', error: {message: logMessage, debug: sanitizeObject({title, message})}})
  showAlert({title, message, cancelable, buttons: [{text: 'Ok'}]})
}
