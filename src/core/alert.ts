import {showAlert} from '#/platform/alert'

import {sanitizeObject} from './logging/error-entry'
import {AppLogger} from './logging/typed-loggers'

/** Shows a notice with one button; a tap outside closes it only when `cancelable`. */
export function alert(title: string, message?: string, cancelable = false, logMessage = '') {
  AppLogger.warn({action: 'ALERT_SHOWN', error: {message: logMessage, debug: sanitizeObject({title, message})}})
  showAlert({title, message, cancelable, buttons: [{text: 'Ok'}]})
}
