/*
 * Keeps the current web view of each module and carries messages between the app and the pages in
 * these views. Incoming data is parsed, checked and passed to the dispatcher with the URL of its
 * page; data that fails either step is answered with `INVALID_REQUEST_MESSAGE`. Outgoing messages
 * all pass through `sendMessageToWebview`, which looks up the view at the moment of sending. A
 * module can therefore receive messages only between `setWebViewRef` and `clear`, and a late
 * response goes to whichever view is registered by then.
 */
import {isIssued} from '#/backend/login/token-validity'
import type {InternalToken} from '#/backend/user/user-info-state'
import {config} from '#/core/config/config'
import {DEFAULT_APP_MESSAGE_RECEIVER} from '#/core/constants'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {FileLog} from '#/core/file-log/file-log'
import {webappRootPath} from '#/core/file-system/app-paths'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {isOndeviceWebappModule} from '#/core/navigation/modules'
import type {PageMessage} from '#/platform/web-view/web-view.types'
import type {ExternalWebContentMessage} from '#/web-content/message.types'
import type {InjectableWebViewHandle} from '#/web-content/web-views/injectable-web-view.types'

import {createArticleSharingMessage, createMessage, createResponseTokenMessage} from './create-messages'
import {getTokenLevelErrorMessage, isValidExternalWebContentMessage} from './message-checks'
import {handleExternalWebContentMessage} from './message-dispatcher'
import {describeMessage, readMessage} from './page-messages'

const {RECEIVED_EXTERNAL_WEB_CONTENT_MESSAGE: RECEIVED_EVENT, SENT_EXTERNAL_WEB_CONTENT_MESSAGE: SENT_EVENT} = EAnalyticsEvent

/**
 * Holds one view per module key. Registering another view under the same key replaces the previous
 * one.
 */
const views = new Map<string, InjectableWebViewHandle>()

/**
 * The service is declared further down, which works because this function runs only after the
 * module has loaded.
 */
const sendInvalidRequestMessage = (moduleKey: string) =>
  ExternalWebContentWebViewService.sendMessageToWebview(createMessage('INVALID_REQUEST_MESSAGE', {}), moduleKey)

/**
 * Reports a received message to analytics. Errors in the analytics code are only reported, so that the message is still handled.
 */
function reportReceived(moduleKey: string) {
  try {
    reportEvent(RECEIVED_EVENT, {externalWebContentModule: moduleKey})
  } catch {
    reportEvent(RECEIVED_EVENT, {errorMessage: 'Unable to log full parsed event'})
    WebviewLogger.warn({action: RECEIVED_EVENT, message: 'Unable to log full event'})
  }
}

/** Sends messages to web pages in the app and receives their messages. Each module (tab with a website) has one web view. */
export const ExternalWebContentWebViewService = {
  setWebViewRef(view: InjectableWebViewHandle, moduleKey: string) {
    views.set(moduleKey, view)
    WebviewLogger.debug({action: 'APP_DEBUG', message: 'setting ref for WebViewService', debugInfo: {moduleKey}})
  },

  clear(moduleKey: string) {
    // Removes whichever view is registered under the key, so the cleanup of an old view must run
    // before its successor is registered.
    views.delete(moduleKey)
    WebviewLogger.debug({action: 'APP_DEBUG', message: 'clearing ref for WebViewService', debugInfo: {moduleKey}})
  },

  getWebviewRef: (moduleKey: string) => views.get(moduleKey),

  handleMessage({data, url}: PageMessage, moduleKey: string) {
    const sourceUrl = ExternalWebContentWebViewService.getNormalizedSourceUrl(moduleKey, url)
    let message: unknown
    try {
      // Throws if the data can't be parsed. Such data is answered before `reportReceived`, so it
      // doesn't count as a received message.
      message = readMessage(data)
    } catch {
      return sendInvalidRequestMessage(moduleKey)
    }
    reportReceived(moduleKey)
    // Parsed data can still have the wrong shape: `null` and `5` are valid JSON, but are refused
    // here.
    if (isValidExternalWebContentMessage(message)) return handleExternalWebContentMessage(sourceUrl, message, moduleKey)
    FileLog.warning('ExternalWebContent received invalid message', {moduleKey, ...describeMessage(message)})
    sendInvalidRequestMessage(moduleKey)
  },

  /**
   * Sends a message to the page that a module (tab) displays. Drops the message if the web view no longer exists. If
   * `recipientUrl` is set, the message is delivered only to a page with the same origin.
   */
  sendMessageToWebview(message: ExternalWebContentMessage, moduleKey: string, recipientUrl?: string) {
    // Must not use `this`, because `simple-requests.ts` calls this method through a variable,
    // detached from the service.
    const view = views.get(moduleKey)
    // Separates the payload, which may contain a token, so that logs and analytics receive only
    // the other fields.
    const {payload: _, ...envelope} = message
    if (!view) {
      const errorMessage = `No webview is defined for "${moduleKey}", the message is dropped`
      WebviewLogger.error({action: SENT_EVENT, error: {message: errorMessage, debug: envelope}})
      // Doesn't throw, because a response can easily arrive after its tab has closed, and the
      // caller needs no special handling for that.
      return reportEvent(SENT_EVENT, {errorMessage, externalWebContentModule: moduleKey})
    }
    try {
      view.callWebviewFunction(message, recipientUrl)
    } catch {
      // A failed call is reported but not passed on to the caller, and the event for a sent
      // message below is skipped.
      const errorMessage = 'Unable to send full event'
      reportEvent(SENT_EVENT, {errorMessage, externalWebContentModule: moduleKey})
      const debugInfo = {...envelope, moduleKey, receiver: DEFAULT_APP_MESSAGE_RECEIVER}
      return WebviewLogger.warn({action: SENT_EVENT, message: errorMessage, debugInfo})
    }
    reportEvent(SENT_EVENT, {externalWebContentModule: moduleKey, ...envelope})
  },

  sendResponseTokenToWebview(
    requestType: string,
    token: InternalToken,
    requestId: string,
    tokenName: string | undefined,
    moduleKey: string,
    recipientUrl?: string,
  ) {
    // A token record can also describe a refusal. The page then gets an error with the text for
    // the status message, such as `NOT_AUTHORISED` for `E24`, and the record itself is not passed
    // on.
    if (!isIssued(token)) {
      const errorMessage = getTokenLevelErrorMessage(token.statusMessage)
      return ExternalWebContentWebViewService.sendErrorResponseTokenToWebview(
        requestType,
        errorMessage,
        requestId,
        tokenName,
        moduleKey,
      )
    }
    const message = createResponseTokenMessage(requestType, token, 'SUCCESS', requestId, tokenName)
    // The view may have moved on to another site since the request. With `recipientUrl`, the token
    // reaches only the origin that asked for it.
    ExternalWebContentWebViewService.sendMessageToWebview(message, moduleKey, recipientUrl)
  },

  sendErrorResponseTokenToWebview(
    requestType: string,
    errorMessage: string,
    requestId: string,
    tokenName: string | undefined,
    moduleKey: string,
    token?: InternalToken,
    recipientUrl?: string,
  ) {
    // With a `token`, the page receives the error together with a stored token that it can still
    // use. Callers that pass one should also pass `recipientUrl`, as for a successful response.
    const message = createResponseTokenMessage(requestType, token, errorMessage, requestId, tokenName)
    ExternalWebContentWebViewService.sendMessageToWebview(message, moduleKey, recipientUrl)
  },

  sendArticleSharingToWebview: (result: string, requestId: string, moduleKey: string) =>
    ExternalWebContentWebViewService.sendMessageToWebview(createArticleSharingMessage(result, requestId), moduleKey),

  // Only returns the script as text. Nothing is cleared until a web view runs it, and then only
  // the storage of the origin that it displays.
  clearLocalStorageInjectionScript: () => '(function () { window.localStorage.clear(); return true })();',

  /**
   * Returns the URL of the page that sent a message. Pages of on-device web apps may report an empty URL or "null". In that case,
   * the folder of the on-device web apps is returned.
   */
  getNormalizedSourceUrl(moduleKey: string, url?: string) {
    // A usable URL is returned unchanged, so the module's type matters only if the page reports
    // none.
    if (url && url !== 'null') return url
    const isOnDeviceWebapp = config.modules.some(
      module => isOndeviceWebappModule(module) && module.externalWebContentKey === moduleKey,
    )
    // For other modules, a missing URL becomes an empty string, while the text "null" is kept.
    return isOnDeviceWebapp ? `file://${webappRootPath}` : (url ?? '')
  },
}
