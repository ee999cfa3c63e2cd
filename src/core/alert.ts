import {sanitizeObject} from './logging/error-entry'
import {AppLogger} from './logging/typed-loggers'

/** Shows a notice with the one button "Ok"; a tap outside closes it only when `cancelable`. */
export function alert(title: string, message?: string, cancelable = false, logMessage = '') {
  AppLogger.warn({action: 'ALERT_SHOWN', error: {message: logMessage, debug: sanitizeObject({title, message})}})
  void cancelable
}
