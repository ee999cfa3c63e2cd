import {WebviewLogger} from '#/core/logging/typed-loggers'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

interface PageLog {
  level?: string
  message?: string
}

/** Writes a page's log message to the app's web view log. Pages call the app "Orbel". */
export function handleLogToOrbel(message: ExternalWebContentMessage, moduleKey: string) {
  const {level, ...payload} = message.payload as PageLog
  const logMessage = payload.message || 'logged from webview'
  const details = {moduleKey, payload}
  if (level === 'error') WebviewLogger.error({action: 'WEBVIEW_ERROR', error: {message: logMessage, debug: details}})
  else if (level === 'warning') WebviewLogger.warn({action: 'WEBVIEW_ERROR', error: {message: logMessage, debug: details}})
  else if (level === 'info') {
    // The word "warning" is wrong here, but this log text is fixed.
    WebviewLogger.info({action: 'WEBVIEW_LOG', message: payload.message || 'warning logged from webview'})
  } else WebviewLogger.debug({action: 'WEBVIEW_LOG', message: logMessage, debugInfo: details})
}
